/** What `FormData.append` takes for a file on this platform. */
export type FormPart = Blob;

/**
 * `formFile(path, type, fileName)` of this folder: the picture file at an address as a part for `FormData.append(key, part,
 * fileName)`, which hears the name only in the browser. Rejects when the file is gone.
 */
export type FormFile = (path: string, type: string, fileName?: string) => Promise<FormPart>;
