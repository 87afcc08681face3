// An update brings the memory of payments into its present form.
#pragma once
struct Folder;

/// Before, it numbered orders and rewrote what it had noted of them. What went becomes facts, what had not gone yet is
/// dropped, and the orders that still lie in the list are told whom they pay. Once: afterwards there is nothing of it
/// left.
void prevediPlacanja(const Folder& data);
