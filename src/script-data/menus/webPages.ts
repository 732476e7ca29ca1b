import { byCountry, go, webViewPage } from '../vocabulary';

// Pages that draw their own header: no header of the app, no swipe back. They leave through a message to the app.

const page = (url: unknown) =>
  go('ShowStackViewer', {
    Screen: 'WebViewer',
    hideHeader: true,
    withoutGesture: true,
    properties: {
      url,
      zoomable: false,
      showProgress: true,
      useToken: true,
      useCachingDate: false,
      props: {
        scalesPageToFit: false,
        allowsInlineMediaPlayback: true,
        allowsBackForwardNavigationGestures: true,
      },
    },
  });

const USER = 'userid=%1$s&sign=%2$s&';

const address = (path: string, language: string, query = '') =>
  webViewPage(`${path}?${query}lng=${language}&init=true`);

const languages = (path: string, query?: string, more: Record<string, string> = {}) => ({
  SELECT_LOCALE: { KO: address(path, 'ko', query), EN: address(path, 'en', query), ...more },
});

const thai = (path: string, query?: string) => ({
  SELECT_LOCALE: { TH: address(path, 'th', query), EN: address(path, 'en', query) },
});

export const invitePage = page(languages('/kr/invite', USER));

export const serviceGuidePage = page(
  byCountry<unknown>({
    KR: languages('/kr/service'),
    US: address('/us/service', 'en'),
    TH: thai('/th/service'),
  }),
);

export const benefitsPage = page(languages('/kr/benefit', '', { TH: address('/kr/benefit', 'en') }));

export const customerCenterPage = page(
  byCountry<unknown>({
    KR: languages('/kr/cs', USER),
    US: { SELECT_LOCALE: { EN: address('/us/cs', 'en', USER) } },
    TH: thai('/th/cs', USER),
  }),
);
