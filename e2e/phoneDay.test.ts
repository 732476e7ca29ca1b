import { writeFileSync } from 'node:fs';
import { startService } from '../service/server';
import { expect, test } from './journey';
import { paint } from './phone/paint';
import { startPhone } from './phone/phone';
import { localeOf } from './phone/words';

/** What stands on a vehicle. */
const CODE = 'https://kivo.example/q?b=KV123456';

for (const os of ['android', 'ios'] as const) {
  test(`on ${os} a new rider signs up, adds a card, scans, rides and reads the receipt, all by thumb`, async () => {
    test.slow();
    const service = await startService({ port: 0 });
    const phone = await startPhone(os, service.url, {
      locale: localeOf('ko'),
      permissions: { place: 'undetermined', push: 'undetermined', camera: 'undetermined' },
    });
    const tap = (text: string) => phone.tap(text);
    const see = (text: string) => phone.see(text);
    /** A field has the keyboard by itself, as soon as its page has come. */
    const fill = async (page: string, text: string) => {
      await see(page);
      await phone.type(text);
    };
    try {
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
      await expect(() => {
        for (const camera of phone.all('ViewManagerAdapter_ExpoCamera')) {
          phone.send(camera, 'topBarcodeScanned', { type: 'qr', data: CODE });
        }
        expect(phone.inSight()).toContain('다음에 등록하기');
      }).toPass({ timeout: 20_000 });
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
    } catch (error) {
      const picture = await paint(phone.placed(), phone.device, phone.keyboard());
      writeFileSync(test.info().outputPath('screen.png'), picture.toBuffer('image/png'));
      throw error;
    } finally {
      phone.stop();
      await service.close();
    }
    expect(phone.faults).toEqual([]);
  });
}
