import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { LoadImageFromCamera, type ImageOptions } from '../foundation/looks/pictures';
import { APP_TEXT } from '../foundation/words/texts';
import type { Picture } from '../platform/pictures/types';

/** Whoever has refused the app his camera is told why none opens. */
export function takePhoto(
  options?: ImageOptions,
  callback?: (picture: Picture | undefined) => void,
): Promise<Picture | undefined> {
  return LoadImageFromCamera(options, callback, () =>
    ShowToast({ mode: 'WARNING', message: APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_CAMERA') }),
  );
}
