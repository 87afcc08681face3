// Reads a tree menu.
#include "tree.h"
#include "menu.h"
#include "text_file.h"
#include <algorithm>
#include <QRegularExpression>
#include <QStringList>

std::vector<TreeNode> readTree(const QString& path, const Values& values)
{
    static const QRegularExpression lineEnd("\r\n|\r|\n");
    const QStringList lines = textOfFile(path).split(lineEnd);
    std::vector<TreeNode> nodes;
    for (int at = 0; at + 8 <= lines.size(); at += 8) {
        TreeNode node{lines[at + 1], lines[at + 2], lines[at + 3], lines[at + 5], lines[at + 6], lines[at + 7]};
        node.isBranch = lines[at] == "1";
        const auto above = std::ranges::find(nodes, node.parent, &TreeNode::key);
        const bool isOnTop = node.parent.startsWith("0000") || above == nodes.end();
        if (isOnTop)
            node.parent.clear();
        if (!isOnTop || !node.isBranch)
            node.isOff = holds(lines[at + 4], values) || (!isOnTop && above->isOff);
        nodes.push_back(std::move(node));
    }
    return nodes;
}
