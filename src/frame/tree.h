// The tree menu of the main screen, as its file gives it.
#pragma once
#include <QString>
#include <vector>

class Values;

/// A node of the tree menu on the main screen.
///
/// Its file lies beside the menu of the same name and ends in .drvo. Each node has eight lines: "1" for a branch,
/// the key of the branch above it ("0000" for none), its own key, caption, condition under which it is off, picture
/// in the folder img, kind of command ("1" a processing step, "2" a report), command. Branches come before what they
/// hold.
struct TreeNode {
    QString parent, key, caption, picture, kind, command;
    bool isBranch = false;
    bool isOff = false; ///< by its own condition or with the branch above it; a branch on top never is
};

std::vector<TreeNode> readTree(const QString& path, const Values&);
