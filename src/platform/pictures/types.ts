export type Picture = {
  /** Address of the file, ready for an image view and for `formFile`. */
  path: string;
  width: number;
  height: number;
  /** Such as "image/jpeg". */
  mime: string;
  /** Last segment of a file name, such as "photo.jpg". */
  name: string;
};

export type PictureOptions = {
  /** Let the rider cut the picture to the shape of `width` and `height`. The browser cuts from the middle. */
  cropping?: boolean;
  /** Show a round mask over the cropper, where the system's own has one. */
  circle?: boolean;
  /** The picture is made smaller until it fits. Default 1024 × 1024. */
  width?: number;
  height?: number;
};

/** Pictures from the system's camera and from the photo library. `pictures` of this folder. */
export interface Pictures {
  /** Null when the rider took none. Rejects when the camera is refused or missing. */
  takePhoto(options?: PictureOptions): Promise<Picture | null>;
  /** Empty when the rider picked none. */
  pick(options?: PictureOptions & { maximum?: number }): Promise<Picture[]>;
  /** The app has another screen now. Nobody ever hears of the picture that the rider was taking or choosing over the last one. */
  screenGone(): void;
  /** Pixel size of the picture at any address. Rejects when it does not load. */
  size(address: string): Promise<{ width: number; height: number }>;
  /** Moves a picture file, and creates the folder it goes to. */
  move(from: string, to: string): Promise<void>;
}
