import { APP_COLOR } from '../foundation/looks/colors';
import { inEachLanguage } from '../foundation/words/languages';
import type { FunctionBlock, ScriptRecord } from '../script/engine/types';

import type { MessagePopup, PopupButton, PopupContent } from './types';
import { bound, button, go, image, node, openMenu, picture, remote, run, text, view, webPage } from './vocabulary';
import { MapButtonColor, QRButtonColor } from './views/buttonColors';

const { GREY, SUB_BLUE, WHITE } = APP_COLOR.KIVOTER;

const own = (key: string, name: string) => text(`SCRIPT_TEXT^MessagePopupDatas^${key}^${name}`);
const titleAndMessage = (key: string) => ({ title: own(key, 'title'), message: own(key, 'message') });

const common = (name: string) => text(`APP_COMMON^BUTTON^${name}`);
const riding = (name: string) => text(`RIDING^BUTTON^${name}`);

/** A button without a press only closes the popup. */
const choice = (
  title: PopupButton['title'],
  buttonStyleType: PopupButton['buttonStyleType'],
  onButtonPress?: PopupButton['onButtonPress'],
  more: Partial<PopupButton> = {},
): PopupButton => ({ title, buttonStyleType, ...(onButtonPress && { onButtonPress }), ...more });

const popup =
  (scriptKey: MessagePopup['scriptKey']) =>
  (content: PopupContent, ...buttons: PopupButton[]): MessagePopup => ({ scriptKey, datas: { ...content, buttons } });

/** Two buttons side by side, or up to three below one another. */
const beside = popup('MessagePopup_Hor_Buttons');
const below = popup('MessagePopup_Ver_Buttons');

// The flow that shows a popup registers what "do" and "cancel" mean for it.
const DO = run('DoOperation');
const CANCEL = run('CancelOperation');

const ok = (press?: FunctionBlock) => choice(common('OK'), 'yes_fill', press);
const cancel = (press?: FunctionBlock) => choice(common('CANCEL'), 'no_outline', press);
const keepRiding = choice(riding('KEEP_RIDING'), 'yes_fill', CANCEL);

/** For a text that needs nearly the whole button. */
const LONG_LABEL = { props: { textStyle: { marginHorizontal: 4 } } };

const showBusy = (press: FunctionBlock) => ({ ShowIndicator: {}, ...press });

// The flow recognises the message by its key and fills the amount in.
const PAUSE_PRICE = { messageKey: 'message_pause_price' };
const RETURN_COST = { messageKey: 'message_return_cost' };

const endWithoutDiscount = (content: PopupContent) =>
  below(
    content,
    choice(riding('SHOW_DISCOUNT_AREA'), 'no_outline', run('EndRiding_ShowDiscountArea'), {
      style: { marginTop: -12, marginBottom: 4 },
      props: { textStyle: { color: SUB_BLUE[100], textDecorationLine: 'underline' } },
    }),
    keepRiding,
    choice(riding('END_RIDING'), 'outline', DO),
  );

const changeSpeedMode = (mode: 'high' | 'low') =>
  beside(
    { ...titleAndMessage(`changeSpeedMode_${mode}`), ...PAUSE_PRICE },
    choice(common('RETURN'), 'no_outline', showBusy(run('CancelSpeedMode')), { closePopup: false }),
    choice(own(`changeSpeedMode_${mode}`, 'rightButtonText'), 'yes_fill', showBusy(run('ChangeSpeedMode')), {
      closePopup: false,
    }),
  );

const UNPAID_FEE = 'SCRIPT_TEXT^PAYMENT_METHODS_MANAGEMENT^DIALOG^HAS_UNPAID_FEE';

/** What the message popups say and do, by key. */
export const MessagePopupDatas = {
  pausedKivoterPopup: beside(titleAndMessage('pausedKivoterPopup'), ok()),
  pause: beside(
    { ...titleAndMessage('pause'), ...PAUSE_PRICE },
    cancel(CANCEL),
    choice(riding('PAUSE_RIDING'), 'yes_fill', DO),
  ),
  resume: beside(titleAndMessage('resume'), cancel(CANCEL), choice(riding('RESUME_RIDING'), 'yes_fill', DO)),
  endRidingOnPause: beside(
    titleAndMessage('endRidingOnPause'),
    cancel(CANCEL),
    choice(riding('END_RIDING'), 'yes_fill', DO),
  ),
  cantEndRidingOnNoParkingZone: beside(titleAndMessage('cantEndRidingOnNoParkingZone'), ok(CANCEL)),
  cantPauseOnNoParkingZone: beside(titleAndMessage('cantPauseOnNoParkingZone'), ok(CANCEL)),
  endRidingWithReturnCost: beside(
    { ...titleAndMessage('endRidingWithReturnCost'), ...RETURN_COST },
    choice(riding('END_RIDING'), 'no_outline', DO),
    keepRiding,
  ),
  endRidingWithoutDiscount: endWithoutDiscount(titleAndMessage('endRidingWithoutDiscount')),
  endRidingWithReturnCostWithoutDiscount: endWithoutDiscount({
    ...titleAndMessage('endRidingWithReturnCostWithoutDiscount'),
    ...RETURN_COST,
  }),
  transferInfo: below(
    {
      ...titleAndMessage('transferInfo'),
      image: { source: remote('/default/transfer.png'), style: { width: 123, height: 117 } },
    },
    choice(
      common('FIND_KIVOTER'),
      'yes_fill',
      go('NavigationGo', { screenName: 'MapScreen', params: { backgroundColor: MapButtonColor } }),
    ),
    choice(
      common('RENT_KIVOTER'),
      'yes_outline',
      run(
        'NavigateQRScanView',
        go('NavigationGo', { screenName: 'QRCameraScreen', params: { backgroundColor: QRButtonColor } }),
      ),
    ),
    cancel(),
  ),
  needUpdate: below(
    {
      title: own('needUpdate', 'title'),
      icon: {
        iconName: { simpleLineIconName: 'arrow-down-circle' },
        size: 28,
        style: {
          color: WHITE,
          backgroundColor: 'black',
          borderRadius: 4,
          padding: 8,
          marginBottom: 24,
          marginTop: 8,
        },
      },
    },
    choice(common('GO_UPDATE'), 'yes_fill', run('AppUpdate'), { closePopup: false }),
  ),
  confirmUnpaidAmount: beside(
    { ...titleAndMessage('confirmUnpaidAmount'), messageKey: 'message_unpaid_amount' },
    choice(
      text('ACCOUNT^BUTTON^PAY_UNPAID_FEE'),
      'yes_fill',
      run('PayUnpaidAmount', { afterPaidFn: { ...run('ConfirmSignout'), goMain: false } }),
    ),
  ),
  confirmSignOut: beside(
    titleAndMessage('confirmSignOut'),
    cancel(),
    choice(text('ACCOUNT^BUTTON^LEAVE'), 'yes_fill', run('SignOut'), LONG_LABEL),
  ),
  ignoreBatteryOptimizing: beside(
    titleAndMessage('ignoreBatteryOptimizing'),
    choice(own('ignoreBatteryOptimizing', 'leftButtonText'), 'no_outline'),
    choice(own('ignoreBatteryOptimizing', 'rightButtonText'), 'yes_fill', run('IgnoreBatteryOptimizing')),
  ),
  blePermission: beside(
    titleAndMessage('blePermission'),
    choice(common('CLOSE'), 'no_outline', run('CheckBlePermission_Close')),
    choice(common('GO_SETTING'), 'yes_fill', run('CheckBlePermission_GoSetting')),
  ),
  bleSwitch: beside(
    titleAndMessage('bleSwitch'),
    choice(own('bleSwitch', 'leftButtonText'), 'no_outline', run('BleSwitch_Next')),
    choice(own('bleSwitch', 'rightButtonText'), 'yes_fill', run('BleSwitch_On')),
  ),
  cardNotRegistered: beside(
    {
      analyticsKey: 'cardNotRegistered',
      title: text('APP_COMMON^CREDIT_CARD^NOT_REGISTERED_CREDIT_CARD_TITLE'),
      message: text('APP_COMMON^CREDIT_CARD^NOT_REGISTERED_CREDIT_CARD_DESCRIPTION'),
    },
    choice(common('CANCEL'), 'no_outline', CANCEL, { analyticsKey: 'NOT_REGISTER' }),
    choice(common('REGISTER'), 'yes_fill', showBusy(DO), { analyticsKey: 'REGISTER' }),
  ),
  cantChangeEmail: beside(
    {
      analyticsKey: 'cantChangeEmail',
      title: text('APP_COMMON^TITLE^CANT_CHANGE_EMAIL'),
      message: text('APP_COMMON^MESSAGE^CANT_CHANGE_EMAIL'),
    },
    choice(common('GO_CS_CENTER'), 'no_outline', openMenu('ServiceCenter'), { analyticsKey: 'GO_CS_CENTER' }),
    choice(common('OK'), 'yes_fill', undefined, { analyticsKey: 'OK' }),
  ),
  towawayZoneInfo: beside(
    {
      title: '견인이 잦은 지역이에요',
      message: '이 지역은 견인이 자주 일어나는 곳이에요\n견인되면 견인료가 탑승자에게 청구돼요',
      icon: { iconName: { customIconName: 'accident' }, size: 32, color: '#FF0000' },
    },
    choice('확인했어요', 'yes_fill'),
  ),
  changeSpeedMode: { high: changeSpeedMode('high'), low: changeSpeedMode('low') },
  userSurvey: beside(
    {
      analyticsKey: 'userSurvey',
      title: '방금 탄 키보는 어땠나요?',
      message: '좋았던 점도, 아쉬웠던 점도\n편하게 들려주세요',
    },
    choice('다음에 할게요', 'no_outline', undefined, { analyticsKey: 'USER_SURVEY_NO' }),
    choice(
      '참여할게요',
      'yes_fill',
      go('ShowStackViewer', {
        Screen: 'WebViewer',
        hideHeader: true,
        properties: {
          url: webPage('/mail/survey/consumer-end.html?userid=%1$s&sign=%2$s'),
          useToken: true,
          zoomable: false,
          showProgress: true,
          useCachingDate: false,
          props: { allowsInlineMediaPlayback: true },
        },
      }),
      { analyticsKey: 'USER_SURVEY_OK' },
    ),
  ),
  noRidingRegion: beside(
    {
      ...titleAndMessage('noRidingRegion'),
      analyticsKey: 'noRidingRegion',
      messageStyle: {
        textAlign: 'left',
        fontSize: 14,
        lineHeight: 22,
        marginBottom: 8,
        color: GREY[800],
        paddingHorizontal: 8,
      },
    },
    choice(own('noRidingRegion', 'buttonText'), 'yes_fill'),
  ),
  PAYMENT_METHODS_MANAGEMENT__CONFIRM__UNPAID_FEE: beside(
    { title: text(`${UNPAID_FEE}^TITLE`), message: text(`${UNPAID_FEE}^DESCRIPTION`) },
    choice(common('CANCEL'), 'no_fill', {}),
    choice(common('OK'), 'yes_fill', run('PayUnpaidAmount', { afterPaidFn: { goMain: true } })),
  ),
};

/** Slot n shows the n-th button of the content. */
const slot = (index: number, key: string) => {
  const ofButton = (name: string) => bound(`buttons^${index}^${name}`);
  return {
    key,
    props: {
      text: ofButton('title'),
      onButtonPress: ofButton('onButtonPress'),
      closePopup: ofButton('closePopup'),
    },
    buttonStyleType: {
      ...ofButton('buttonStyleType'),
      defaultValue: index === 0 ? 'yes_outline' : 'yes_fill',
    },
  };
};

const SLOTS = [slot(0, 'firstButton'), slot(1, 'secondButton'), slot(2, 'thirdButton')];

const template = (flexDirection: 'row' | 'column', buttons: ScriptRecord[]) => ({
  icon: {
    props: { iconNames: bound('icon^iconName'), size: bound('icon^size') },
    style: { color: bound('icon^color') },
  },
  image: { props: { source: bound('image^source') }, style: {} },
  title: { text: bound('title'), style: bound('titleStyle') },
  message: { text: bound('message'), style: bound('messageStyle') },
  child: bound('child'),
  buttons: { style: { flexDirection }, data: buttons },
});

export const MessagePopupTemplates = {
  MessagePopup_Hor_Buttons: template('row', SLOTS.slice(0, 2)),
  MessagePopup_Ver_Buttons: template('column', SLOTS),
};

const leaveButton = (key: string, buttonStyleType: 'yes_outline' | 'yes_fill', title: string, functionName: string) =>
  button(
    {
      key,
      buttonStyleType,
      style: { flex: 1, height: 60, ...(buttonStyleType === 'yes_outline' && { marginRight: 16 }) },
      props: { text: text(`ACCOUNT^TITLE^${title}`), textStyle: { marginHorizontal: 4 } },
    },
    run(functionName),
  );

const signOutPicture = inEachLanguage((language) => picture(`/default/${language}/signout_confirm.png`));

/** Shows what a rider loses with the account. */
export const SignOutView = [
  view({ backgroundColor: APP_COLOR.appWhite, padding: 24, flexGrow: 1 }, [
    image(
      { uri: { SELECT_LOCALE: signOutPicture } },
      { width: 327, maxWidth: '100%', height: 344 },
      { resizeMode: 'contain' },
    ),
  ]),
  view({ flexDirection: 'row', padding: 24, paddingBottom: 16 }, [
    leaveButton('singout_view_singout', 'yes_outline', 'SIGN_OUT', 'ConfirmSignout'),
    leaveButton('singout_view_gomain', 'yes_fill', 'NO_SIGN_OUT', 'GoMain'),
  ]),
];

const BANNER_DURATIONS = [3500, 2500, 3000, 3000, 3000, 3000];

/** What shows while the service carries out an operation of a ride. */
export const WaitingMessagePopupDatas = {
  END_RIDING: run('ShowDynamicComponentPopupView', {
    showOtherNavigation: true,
    navigationProps: { modal: true, backButton: false, withoutGesture: true, transitionType: 'fadeIn' },
    style: { flexGrow: 1 },
    dynamicComponentData: {
      scriptKey: 'WaitingMessagePopupTemplates^Waiting_Popup_Loading_Hor_Banners',
      datas: {
        bannerScrollView: {
          props: {
            animationDuration: 300,
            banners: BANNER_DURATIONS.map((rotationDuration, index) => ({
              text: text(`SCRIPT_TEXT^WaitingMessagePopupDatas^EndRiding^banners^DESCRIPTION_${index + 1}`),
              rotationDuration,
            })),
          },
        },
      },
    },
  }),
};

export const WaitingMessagePopupTemplates = {
  Waiting_Popup_Loading_Hor_Banners: [
    view(
      {
        flex: 1,
        width: '100%',
        flexDirection: 'column',
        backgroundColor: APP_COLOR.appWhite,
        alignContent: 'center',
        justifyContent: 'center',
      },
      [
        view({ flex: 1 }),
        node(
          'Lottie',
          { width: '50%', alignSelf: 'center' },
          { key: 'Loading_Lottie', props: { source: 'rideEnding', autoPlay: true, resizeMode: 'center' } },
        ),
        node(
          'BannerScrollView',
          { flex: 1, marginBottom: 132 },
          {
            key: 'Hor_BannerScrollView',
            props: {
              showArrow: false,
              horizontal: true,
              bannerStyle: { justifyContent: 'center', alignItems: 'center' },
              textStyle: {
                flexGrow: 1,
                textAlign: 'center',
                fontSize: 20,
                fontWeight: '700',
                color: GREY[1200],
                lineHeight: 28,
                letterSpacing: -0.4,
              },
              animationDuration: bound('bannerScrollView^props^animationDuration'),
              banners: bound('bannerScrollView^props^banners'),
            },
          },
        ),
      ],
    ),
  ],
};
