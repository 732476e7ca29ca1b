/*
 * Takes a new rider in Korean from the first start to the receipt, once for each pairing of system
 * and way of using the phone. Two helpers turn a phone into the same four actions, press, find,
 * fill and scan: one goes by what is seen, the other by what the screen reader tells. The journey
 * is written once against these four, so both ways have to pass through the same steps.
 */
import { expect, test } from './phone/journey';
import type { Phone } from './phone/phone';
import { localeOf } from './phone/words';

/** What stands on a vehicle. */
const CODE = 'https://kivo.example/q?b=KV123456';

/**
 * The phone's methods are handed on bare, here and by ear, so they have to work without `this`.
 */
const byThumb = (phone: Phone) => ({
  press: phone.tap,
  find: phone.see,
  /** A field has the keyboard by itself, as soon as its page has come. */
  fill: async (field: string, text: string) => {
    await phone.see(field);
    await phone.type(text);
  },
  /** A camera tells of a code as long as it is in view. */
  scan: () =>
    phone.until(() => {
      // The condition itself sends the code, so each check has the cameras drawn by then tell of
      // it again. While there is no camera the loop does nothing, and the wait goes on.
      for (const camera of phone.all('ViewManagerAdapter_ExpoCamera')) {
        phone.send(camera, 'topBarcodeScanned', { type: 'qr', data: CODE });
      }
      return phone.inSight().includes('다음에 등록하기');
    }),
});

const byEar = ({ ears, type }: Phone) => {
  const fill = async (field: string, text: string) => {
    await ears.choose(field);
    await type(text);
  };
  return {
    press: ears.choose,
    find: ears.hear,
    fill,
    scan: async () => {
      // By ear the number is typed in place of a scan: 123456, the digits that CODE carries after
      // KV.
      await ears.choose('번호 입력');
      await fill('키보 번호 입력', '123456');
    },
  };
};

for (const os of ['android', 'ios'] as const) {
  for (const [way, rider] of Object.entries({ thumb: byThumb, ear: byEar })) {
    test(`on ${os} a new rider signs up, adds a card, finds a vehicle, rides and reads the receipt, all by ${way}`, async ({
      start,
    }) => {
      const phone = await start(os, {
        isHeard: way === 'ear',
        locale: localeOf('ko'),
        permissions: { place: 'undetermined', push: 'undetermined', camera: 'undetermined' },
      });
      const { press, find, fill, scan } = rider(phone);
      await press('동의하기');
      await press('시작하기');
      await fill('휴대폰 번호', '01055556666');
      await press('확인');
      await press('키보 약관 모두 동의하기');
      await press('동의하고 계속하기');
      await fill('인증번호를 입력', '1234');
      await fill('이메일', 'minji@example.com');
      await press('확인');
      await find('이메일 인증');
      await fill('인증번호를 입력', '1234');
      await press('대여하기');
      await press('등록하기');
      await press('새 카드 등록하기');
      await fill('카드번호', '4321432143214321');
      await fill('유효기간', '1229');
      await fill('비밀번호', '12');
      await fill('생년월일', '19950517');
      await press('확인');
      await scan();
      await press('다음에 등록하기');
      await press('확인');
      // The guide to the options, which comes a moment after them.
      await find('TIP');
      await press('닫기');
      await press('탑승하기');
      await press('반납하기');
      await press('사진 찍기');
      await find('총 결제금액');
      await press('홈으로');
      await find('남은 시간');
      expect(phone.faults).toEqual([]);
    });
  }
}
