import { expect, test } from './phone/journey';

const PINS = { android: 'RNMapsMarker', ios: 'AIRGoogleMapMarker' };

for (const os of ['android', 'ios'] as const) {
  test(`the bundle for ${os} starts up to the home and shows vehicles on the map, asking the phone only for what it has`, async ({
    service,
    start,
  }) => {
    const phone = await start(os);
    const { until, texts } = phone;
    const pin = (label: string) => phone.all(PINS[os]).find(({ props }) => props.accessibilityLabel === label);
    await until(() => expect(texts().join()).toMatch(/Ride with a helmet|Park where others can pass/));
    expect(texts()).toEqual(expect.arrayContaining(['Start', 'Service Guide', 'Customer Center', 'Sign Up/In']));

    await phone.tap('Find');
    await until(() => pin('123456')?.props.opacity === 1);
    phone.send(pin('123456')!, 'topPress', { action: 'marker-press' });
    await until(() => expect(texts()).toContain('123456'));

    phone.command('GoMain');
    const pages = () => phone.all('RNCWebView').map(({ props }) => props.newSource.uri);
    await phone.tap('Service Guide');
    await until(() => expect(pages()[0]).toContain(`${service.url}/`));
  });

  test(`on ${os} a title that no phone can draw costs a page its title, and none to a link`, async ({
    service,
    start,
  }) => {
    const phone = await start(os);
    const { until, texts } = phone;
    const title = '[@JSON={"filter":5}~News]';
    await phone.see('Start');
    phone.command('ShowStackViewer', { Screen: 'AllNoticeList', title });
    await until(() => expect(texts()).toContain('No Annoucement'));
    phone.command('GoMain');
    const properties = encodeURIComponent(JSON.stringify({ url: `${service.url}/toolkit/page/x` }));
    const linkUrl = `${service.url}/action?title=${encodeURIComponent(title)}&properties=${properties}`;
    phone.command('LoadDeepLink', { linkUrl });
    await until(() => expect(texts()).toContain('News'));
    const [fault, ...others] = phone.faults.splice(0);
    expect([fault, others]).toEqual([expect.stringContaining('is not a string'), []]);
  });

  test(`on ${os} a ride ends with a photo of the parked vehicle`, async ({ service: { world }, start }) => {
    const phone = await start(os);
    const { until, take } = phone;
    await phone.see('Start');
    await phone.logIn('01012345678');

    phone.command('NavigateQRScanView');
    const cameras = () => phone.all('ViewManagerAdapter_ExpoCamera').length;
    await until(() => cameras() === 1);
    // Nobody can switch on what the app has no use for.
    expect(phone.texts().join()).not.toContain('Bluetooth');
    phone.command('GoMain');
    await until(() => cameras() === 0);

    phone.startRide();
    await until(() => phone.shows('OperatingCard') && !take('IsProcessingOperation')());
    phone.command('EndRiding');

    await until(() => cameras() === 1);
    await phone.tap('Take Photo');
    const sent = () => Buffer.from(world.files.get(world.state.vehicles['123456']?.photo ?? '') ?? '').toString();
    await until(() => expect(sent()).toBe('edited file:///photo'));
    await until(() => phone.shows('RidingItemView'));

    // Of a picture only what the app has made of it stays on the phone.
    expect(await phone.during(take('LoadImageFromPicker')({ maxFiles: 1 }))).toMatchObject({ mime: 'image/jpeg' });
    expect(Array.from(phone.device.files.keys()).filter((name) => /photo|chosen/.test(name))).toEqual([]);
  });
}

test("a tester copies the installation's name on an iPhone", async ({ start }) => {
  const phone = await start('ios');
  await phone.see('Start');
  phone.command('CopyFBIID');
  await phone.see('FBIID 가 복사되었음~');
});
