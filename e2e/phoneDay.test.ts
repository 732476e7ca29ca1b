import { expect, test } from './phone/journey';
import { localeOf } from './phone/words';

/** What stands on a vehicle. */
const CODE = 'https://kivo.example/q?b=KV123456';

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} a new rider signs up, adds a card, scans, rides and reads the receipt, all by thumb`, async ({
    start,
  }) => {
    const phone = await start(os, {
      locale: localeOf('ko'),
      permissions: { place: 'undetermined', push: 'undetermined', camera: 'undetermined' },
    });
    const { tap, see } = phone;
    /** A field has the keyboard by itself, as soon as its page has come. */
    const fill = async (page: string, text: string) => {
      await see(page);
      await phone.type(text);
    };
    await tap('동의하기');
    await tap('시작하기');
    await fill('휴대폰 번호', '01055556666');
    await tap('확인');
    await tap('키보 약관 모두 동의하기');
    await tap('동의하고 계속하기');
    await fill('인증번호', '1234');
    await fill('이메일', 'minji@example.com');
    await tap('확인');
    await fill('이메일 인증', '1234');
    await tap('대여하기');
    await tap('등록하기');
    await tap('새 카드 등록하기');
    await fill('카드번호', '4321432143214321');
    await fill('유효기간', '1229');
    await fill('비밀번호', '12');
    await fill('생년월일', '19950517');
    await tap('확인');
    // A camera tells of a code as long as it is in view.
    await phone.until(() => {
      for (const camera of phone.all('ViewManagerAdapter_ExpoCamera')) {
        phone.send(camera, 'topBarcodeScanned', { type: 'qr', data: CODE });
      }
      return phone.inSight().includes('다음에 등록하기');
    });
    await tap('다음에 등록하기');
    await tap('확인');
    // The guide to the options, which comes a moment after them.
    await see('TIP');
    await tap('닫기');
    await tap('탑승하기');
    await tap('반납하기');
    await tap('사진 찍기');
    await see('총 결제금액');
    await tap('홈으로');
    await see('남은 시간');
    expect(phone.faults).toEqual([]);
  });
}
