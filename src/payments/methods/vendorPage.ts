import type { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { awayFromApp } from '../../foundation/appState';
import { isValidString } from '../../foundation/values';
import { ShowWebpageViewer } from '../../navigation/viewers';
import { device } from '../../platform/device';
import { system } from '../../platform/system';
import { isWebAddress, openingOf, outwards, type Opening, type VendorLink } from '../link';

const askIntent = (address: string) =>
  system.openIntent(address).then(
    (isTaken) => {
      if (!isTaken) ShowToast({ message: '앱 실행에 실패했습니다' });
    },
    () => {},
  );

/** Leaves the app. An address that could do harm is refused by the port, like one that no app takes. */
function leave({ way, address }: Opening, whenRefused: () => void): void {
  if (way === 'intent') void askIntent(address);
  else system.openUrl(address, true).catch(whenRefused);
}

/** The vendor's page may only show web pages; what leads to an app leaves the page where it is. */
function staysInPage({ url }: { url?: string }): boolean {
  if (!isValidString(url)) return false;
  if (isWebAddress(url) || url.startsWith('about:blank')) return true;
  leave(outwards(url, device.platform), () => {});
  return false;
}

/**
 * Opens the vendor's side of a simple-pay link. Nobody waits for its end: fresh lists tell of it. Coming back from there is no
 * new start for as long as the page is open.
 */
export function connectToSimplePaymentHandler(link: VendorLink, page: SafeMountComponent): void {
  const opening = openingOf(link, device.platform);
  if (!opening) return;
  page.addUnmountedCaller(awayFromApp());
  if (opening.way !== 'page') {
    leave(opening, () => ShowToast({ message: '간편 결제 수단이 설치되지 않음<미번역>' }));
    return;
  }
  ShowWebpageViewer({
    title: isValidString(link.title) ? link.title : '페이 연결',
    url: opening.address,
    useCachingDate: false,
    props: {
      originWhitelist: ['http://*', 'https://*', 'intent://*', 'kakaotalk://*'],
      onShouldStartLoadWithRequest: staysInPage,
    },
  });
}
