/** What `FormData.append` takes for a file on this platform. */
export type FormPart = Blob;

/**
 * `formFile(path, type)` of this folder: the picture file at an address as a part for `FormData.append(name, part,
 * fileName)`. Rejects when the file is gone.
 */
export type FormFile = (path: string, type: string) => Promise<FormPart>;
