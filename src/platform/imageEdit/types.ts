export type EditedImage = {
  uri: string;
  width: number;
  height: number;
};

/** Changes of picture files. Each makes a new file, a JPEG unless told otherwise, and leaves the given one alone. */
export interface ImageEdit {
  /** Smaller until it fits inside the box, never larger. `quality` from 0 to 1, default 0.85. */
  fitInside(uri: string, box: { width: number; height: number }, quality?: number): Promise<EditedImage>;
  /** Puts what the camera wrote into the original (time, device, settings) into an edited copy of it. */
  keepMetadata(original: string, edited: EditedImage): Promise<EditedImage>;
  /** The largest piece of that shape from the middle, then made smaller until it fits. */
  cropToShape(uri: string, box: { width: number; height: number }, quality?: number): Promise<EditedImage>;
  /** As large as the box allows, also by growing, as a PNG file: what is clear stays clear. */
  fill(uri: string, box: { width: number; height: number }): Promise<EditedImage>;
  /** For a picture that was taken or made in this run and that nothing needs any more: it holds megabytes. */
  discard(uri: string): void;
}
