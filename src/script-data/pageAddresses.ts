import { webPage, webViewPage } from './vocabulary';

// "%1$s" is filled with the rider's id and "%2$s" with the access token, when a page is opened with `useToken`.

const everywhere = (address: string) => ({ KO: address, EN: address, TH: address });
const koreanAndEnglish = (address: string) => ({ KO: address, EN: address });

const policy = (page: string) => ({
  KO: webPage(`/policy/ko/${page}.html`),
  EN: webPage(`/policy/en/${page}.html`),
  TH: webPage(`/policy/th/${page}.html`),
});

/** The folder of the Korean pages is "kr", unlike that of the policies. */
const guide = (page: string) => ({
  KO: webViewPage(`/service/kr/${page}`),
  EN: webViewPage(`/service/en/${page}`),
  TH: webViewPage(`/service/th/${page}`),
});

const koreanGuide = (page: string, query = '&init=true') => ({
  KO: webViewPage(`/kr/service/${page}?lng=ko${query}`),
  EN: webViewPage(`/kr/service/${page}?lng=en${query}`),
});

const LANGUAGES_OF_COUNTRY = { KR: ['KO', 'EN'], US: ['EN'], TH: ['EN', 'TH'] };

const guideByCountry = (page: string) =>
  Object.fromEntries(
    Object.entries(LANGUAGES_OF_COUNTRY).map(([country, languages]) => [
      country,
      Object.fromEntries(
        languages.map((language) => [
          language,
          webViewPage(`/${country.toLowerCase()}/service/${page}?lng=${language.toLowerCase()}&init=true`),
        ]),
      ),
    ]),
  );

const insurance = (language: string) =>
  webPage(`/webviews/torvan-kivoter-api-server/introduces/${language}/insurance_popup.html`);

/** Addresses of the web pages that the app opens, by page and language. */
export const APP_HTML_URL = {
  UserGuide_Web_GoodParking: everywhere(webPage('/webView/index.html#/parkingQuiz/%1$s/%2$s')),
  UserGuide_Web_Kivoter_Info: everywhere(webPage('/webView/model-detail.html')),
  UserGuide_Web_SvcPolicy: policy('service'),
  UserGuide_Web_LocPolicy: policy('location'),
  UserGuide_Web_PrvPolicy: policy('privacy'),
  UserGuide_Web_Marketing_Agreement: everywhere(webPage('/policy/privacy.html#marketing-term')),
  INSURENCE_POPUP: { KO: insurance('ko'), EN: insurance('en') },
  ODOMETER_PRICE: everywhere(webPage('/webviews/torvan-kivoter-api-server/introduces/price.html')),
  UserGuide_TowGuide: { KO: webPage('/webView/ko/tow-guide.html'), EN: webPage('/webView/en/tow-guide.html') },
  UserGuide_TowGuide_WOS: {
    KO: webPage('/webView/ko/tow-guide-wos.html'),
    EN: webPage('/webView/en/tow-guide-wos.html'),
  },
  UserGuide_PauseRiding: everywhere(webPage('/webView/pause.html')),

  UserGuide_Safe: guide('01'),
  UserGuide_Riding: guide('02'),
  UserGuide_Parking: guide('03'),
  UserGuide_Kivoter: guide('04'),
  UserGuide_Price: guide('05'),
  UserGuide_Membership: guide('06'),
  UserGuide_Transfer: koreanGuide('transfer'),
  UserGuide_Pause: guide('08'),
  UserGuide_Insurance: koreanGuide('kivo-care'),
  UserGuide_SafeMode: koreanGuide('safety-mode', ''),
  UserGuide_Regulation: koreanGuide('regulations'),
  UserGuide_FAQ: guide('faq'),
  GLOBAL: {
    UserGuide_Riding: guideByCountry('boarding-and-parking'),
    UserGuide_Parking: guideByCountry('map'),
    UserGuide_SafeMode: guideByCountry('safe-mode'),
    UserGuide_Membership: guideByCountry('membership'),
    UserGuide_Price: guideByCountry('fare'),
    UserGuide_Regulation: guideByCountry('regulations'),
    UserGuide_Pause: guideByCountry('temporary-lock'),
    UserGuide_Kivoter: guideByCountry('model'),
    UserGuide_FAQ: guideByCountry('faq'),
  },

  HIDDEN_PAGE_MARKETING_AGREE: koreanAndEnglish(webPage('/webView/index.html#/marketingAgree/%1$s/%2$s')),
  HIDDEN_PAGE_MARKETING_AGREE_1500: koreanAndEnglish(webPage('/webView/index.html#/marketingAgree/1500/%1$s/%2$s')),
  HIDDEN_PAGE_MARKETING_AGREE_3000: koreanAndEnglish(webPage('/webView/index.html#/marketingAgree/3000/%1$s/%2$s')),
  HIDDEN_PAGE_COUPON_SECRET: koreanAndEnglish(webPage('/webView/index.html#/couponSecret/%1$s/%2$s')),
  HIDDEN_PAGE_TEST_PAGE_1: koreanAndEnglish(webPage('/webView/index.html#/testPage1/%1$s/%2$s')),
  HIDDEN_PAGE_TEST_PAGE_2: koreanAndEnglish(webPage('/webView/index.html#/testPage2')),
};
