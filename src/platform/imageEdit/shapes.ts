export type Box = { width: number; height: number };

/** Size of the largest picture of the given shape that fits the box, unless told otherwise without growing. */
export function fitted(size: Box, box: Box, most = 1): Box {
  const scale = Math.min(most, box.width / size.width, box.height / size.height);
  const scaled = (length: number) => Math.max(1, Math.round(length * scale));
  return { width: scaled(size.width), height: scaled(size.height) };
}

/** The largest piece of the box's shape from the middle of a picture. */
export function middle(size: Box, box: Box): Box & { originX: number; originY: number } {
  const scale = Math.min(size.width / box.width, size.height / box.height);
  const piece = { width: Math.floor(box.width * scale), height: Math.floor(box.height * scale) };
  const beside = (length: number, taken: number) => Math.floor((length - taken) / 2);
  return { ...piece, originX: beside(size.width, piece.width), originY: beside(size.height, piece.height) };
}
