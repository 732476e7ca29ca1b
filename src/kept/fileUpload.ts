import type { Callbacks } from '../api/addressService';
import { ERROR_CODE } from '../api/errors';
import { formFile } from '../platform/formFile';

/** An upload that the service allows once: the address of the store and the form fields that it signed. */
export type SignedUpload = { url: string; fields: Record<string, string> };

let signUpload: ((fileName: string) => Promise<SignedUpload>) | undefined;

/** The keys of the store stay with the service, which signs each upload. Without this function nothing is uploaded. */
export function SetUploadSigner(sign: typeof signUpload): void {
  signUpload = sign;
}

export function UploadFileToAWS3({
  filePath,
  fileName,
  successed,
  failed,
}: { filePath: string; fileName: string } & Callbacks<string>): void {
  const FAILED = 'AWS_UPLOAD_FAILED';
  const upload = async (): Promise<string> => {
    if (!signUpload) throw FAILED;
    const { url, fields } = await signUpload(fileName);
    const form = new FormData();
    for (const [key, value] of Object.entries(fields)) form.append(key, value);
    // The store ignores every field after the file.
    form.append('file', await formFile(filePath, 'image/jpeg', fileName), fileName);
    const answer = await fetch(url, { method: 'POST', body: form });
    if (answer.status !== 201) throw FAILED;
    const location = (await answer.text()).match(/<Location>(.*?)<\/Location>/)?.[1];
    if (!location) throw FAILED;
    return location;
  };
  upload().then(
    (location) => void successed?.(location),
    (reason: unknown) => void failed?.(ERROR_CODE.AWS_UPLOAD_FAILED, reason),
  );
}
