/** One box of a per-character input. */
export type MaskBox = {
  /** The input slot that a press on the box leads to. */
  slot: number;
  char: string;
  isPlaceholder: boolean;
  isCursor: boolean;
};

export type MaskOptions = {
  /** "X" is an input slot, anything else a box that shows just that character. */
  mask: string;
  text: string;
  /** One character for each slot. */
  placeholder?: string;
  /** The text fills the slots from the right. */
  reverse?: boolean;
};

export function maskBoxes({ mask, text, placeholder = '', reverse = false }: MaskOptions): MaskBox[] {
  const slotCount = mask.split('X').length - 1;
  let slotsBefore = 0;
  // Literals between placeholder characters look like them, so the flag is carried on.
  let isPlaceholder = reverse;
  return Array.from(mask, (maskChar, index) => {
    const isSlot = maskChar === 'X';
    const slot = reverse ? slotCount - slotsBefore - (isSlot ? 1 : 0) : slotsBefore;
    if (isSlot) slotsBefore++;
    if (!isSlot) return { slot, char: maskChar, isPlaceholder, isCursor: false };

    const isFilled = slot < text.length;
    if (isFilled) isPlaceholder = false;
    else if (placeholder) isPlaceholder = true;
    const from = isFilled ? text : placeholder;
    const char = from.charAt(reverse ? from.length - 1 - slot : slot);
    const isCursor = reverse ? index === mask.length - 1 : slot === text.length;
    return { slot, char, isPlaceholder, isCursor };
  });
}
