import { APP_COLOR } from '../../foundation/looks/colors';
import type { FunctionBlock, ScriptNode, StyleRecord } from '../../script/engine/types';
import { bound, button, go, HAIRLINE, icon, label, node, remote, run, text, view } from '../vocabulary';

const { BLACK, GREEN, GREY, WHITE } = APP_COLOR.KIVOTER;

// Aids for the service's own staff. No built-in list names them: a published document may place them on a page.

const openScreen = (Screen: string, more = {}) => go('ShowStackViewer', { Screen, ...more });

const logViewerButton = (buttonStyle: StyleRecord, glyphColor: string, textColor: string) =>
  view(
    { flexDirection: 'row', height: 48 },
    [
      button(
        {
          style: { width: '100%' },
          props: { buttonStyle: { borderRadius: 8, padding: 12, justifyContent: 'space-between', ...buttonStyle } },
        },
        openScreen('DevLogViewer', { title: '로그뷰어~ !!!', withoutGesture: true }),
        [
          icon('parking', 24, { color: glyphColor, alignSelf: 'flex-start' }),
          label('로그뷰어~ >>', { fontSize: 14, fontWeight: '600', color: textColor }),
        ],
      ),
    ],
    { key: 'RidingLogViewerButton', visibility: { type: 'TestServerUser' } },
  );

export const LogViewerButton = logViewerButton(
  { backgroundColor: GREY[300], borderWidth: HAIRLINE, borderColor: GREY[400] },
  GREEN[300],
  GREY[1000],
);
export const RidingLogViewerButton = logViewerButton({ backgroundColor: '#3C434D' }, GREY[300], GREY[300]);

const sample = (
  title: string,
  Screen: string,
  style: StyleRecord = {},
  borderRadius = 8,
  shadow: ScriptNode['shadow'] = {},
) =>
  button(
    {
      shadow,
      style: { height: 60, margin: 4, ...style },
      props: { buttonStyle: { borderRadius, backgroundColor: WHITE }, text: title, textStyle: { color: BLACK } },
    },
    openScreen(Screen),
  );

export const ExtraButtons = view({ flexDirection: 'row', flexWrap: 'wrap' }, [
  sample('토스 연동', 'TossRegisterView', { flex: 1 }),
  view({ flex: 1, backgroundColor: '#0000FF33' }, [
    sample('Text 컴포넌트 테스트2', 'MyCouponList'),
    sample('Text 컴포넌트 테스트3', 'MyCouponList'),
  ]),
]);

export const ExtraButtons2 = view({ flexDirection: 'row' }, [
  sample('하단버튼 1', 'MyCouponList', { flex: 1 }),
  sample('하단버튼 2', 'MyCouponList', { flex: 1 }),
  sample('하단버튼 3', 'MyCouponList', { flex: 1 }, 16, { props: { distance: 6, startColor: '#00000040' } }),
]);

const openCoupons = (more = {}) => go('NavigateSubPage', { ...more, menuKey: 'MyPage_MyCouponList' });

/** Registers a coupon without a screen of its own: the typed code is kept by whatever draws the page. */
export const TestScripts = [
  node('ScrollView', { flex: 1, backgroundColor: WHITE, padding: 16 }, {}, [
    node(
      'TextInput',
      { height: 48 },
      {
        props: {
          placeholder: '쿠폰코드를 입력해주세요',
          autoFocus: true,
          defaultValue: '',
          onChangeText: {
            targetFunction: {
              functionName: 'SetDynamicValue',
              props: { type: 'TARGET_DATA_KEY', key: 'coupon_number' },
            },
          },
        },
      },
    ),
    button(
      { buttonStyleType: 'yes_fill', props: { text: '쿠폰등록' } },
      run('RequestRestAPI', {
        ShowIndicator: {},
        params: { code: bound('coupon_number') },
        apiEndpoint: {
          base_url: 'api',
          end_points: { 1: '/api/v3/coupons/coupon-registration' },
          show_network_error: false,
          type: 'POST',
        },
        successed: openCoupons({ HideIndicator: {} }),
        failed: run('ShowToast', {
          HideIndicator: {},
          message: '쿠폰등록 실패 !!!',
          onFinished: openCoupons({ HideIndicator: {} }),
        }),
      }),
    ),
  ]),
];

const glyph = (customIconName: string) => ({ icon: { iconNames: { customIconName } } });

const sampleSelector = (fieldKey: string, selector: object, more = {}) =>
  view({}, [
    node(
      'SliderSelectButton',
      {},
      {
        props: {
          fieldKey,
          selector,
          style: { backgroundColor: '#E4EBF5', borderRadius: 6 },
          iconStyle: { fontSize: 32 },
          ...more,
        },
      },
    ),
  ]);

export const SliderSelectButtonTest = sampleSelector('SliderSelectButton', {
  key: 'insurance_plan',
  selected_id: 58603,
  data: [
    {
      id: 58593,
      title: '라이트 플랜',
      price: '600원',
      image: {
        style: { width: 32, height: 32 },
        resizeMode: 'contain',
        source: remote('/default/item_card_riding_fare_dist_def.png'),
        sel_source: remote('/default/item_card_riding_fare_dist_sel.png'),
      },
      tooltip: {
        key: 'riding_plan_lite',
        message: '라이트 플랜입니다',
        action: 'WhenPushed',
        style: { flex: 1 },
      },
    },
    { id: 58603, title: '스탠다드 플랜', price: '800원', ...glyph('riding_plan_standard') },
    { id: 58613, title: '프리미엄 플랜', price: '1,200원', ...glyph('riding_plan_premium') },
  ],
});

export const SliderSelectButtonTest2 = sampleSelector(
  'SliderSelectButton2',
  {
    key: 'riding_fee_type',
    selected_id: 68593,
    data: [
      { id: 68593, title: '분당 요금제', price: '130원/분', ...glyph('riding_fare_time') },
      {
        id: 68603,
        title: '거리우선 요금제',
        price: '80원/0.1km + 30원/분',
        description: '안전모드로 탑승시 거리우선 요금제가 유리합니다.',
        ...glyph('riding_fare_dist'),
      },
    ],
  },
  { buttonStyle: { flexDirection: 'row' } },
);

export const Playground__OCHRE = view({ flexDirection: 'column' }, [
  button(
    {
      style: { height: 48 },
      props: {
        buttonStyle: { borderWidth: 1, borderStyle: 'solid', borderColor: '#cecece', borderRadius: 8 },
        text: 'Push 메시지 발신하기',
        textStyle: { color: BLACK },
      },
    },
    run('PLAYGROUND__OCHRE__SendPushMessage') satisfies FunctionBlock,
  ),
]);

/** Shows the description of the document that it stands in. */
export const scriptTypeView = (type: string) =>
  view(
    {
      width: '100%',
      height: 40,
      marginBottom: 16,
      justifyContent: 'center',
      backgroundColor: GREEN[300],
      borderRadius: 8,
    },
    [
      node(
        'Text',
        { color: WHITE, fontSize: 16, fontWeight: '600', textAlign: 'center' },
        { text: { LOCAL_CACHE_KEY: `SCRIPT_DATA_INFOS^${type}^description` } },
      ),
    ],
  );

export const OrderItem = {
  OrderItemCard: view(
    { backgroundColor: '#0000FF33' },
    [
      view({ flexDirection: 'row', backgroundColor: '#FF000033' }, [
        label(text('SCRIPT_TEXT^MainButtons^MapButton^text'), { fontSize: 13, fontWeight: '800', color: GREY[1100] }),
        node('TimeStampText', {}, { props: { timestamp: bound('item^start_time'), format: 'lll' } }),
      ]),
    ],
    { analyticsKey: 'OrderItemCard' },
  ),
};
