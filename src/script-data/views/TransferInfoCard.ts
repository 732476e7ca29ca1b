import { APP_COLOR } from '../../foundation/looks/colors';
import type { VisibilityConditions } from '../../script/engine/types';
import { PUSH_MESSAGE_DATA } from '../push';
import { button, icon, label, node, run, text, view } from '../vocabulary';

const { GREEN, WHITE } = APP_COLOR.KIVOTER;

const card = (path: string) => text(`SCRIPT_TEXT^TransferInfoCard^${path}`);

/** Two lines fill the bar, where a language lays them one above the other. */
const LINE = 18;

const small = { color: WHITE, fontSize: 12, fontWeight: '700', lineHeight: LINE };

const content = [
  view({
    width: 12,
    height: 12,
    backgroundColor: GREEN[200],
    transform: [{ rotate: '45deg' }, { translateX: -5 }, { translateY: -5 }],
  }),
  view(
    {
      flexDirection: card('viewStyle^flexDirection'),
      paddingVertical: card('viewStyle^paddingHorizontal'),
      width: '100%',
      height: 52,
      paddingHorizontal: 16,
      borderRadius: 6,
      backgroundColor: GREEN[200],
      justifyContent: 'space-between',
      alignItems: 'center',
      transform: [{ translateY: -2 }],
    },
    [
      label(card('Title^text'), { ...small, alignSelf: card('Title^alignSelf') }),
      view({ flexDirection: 'row', alignItems: 'center', alignSelf: card('RemainTime^alignSelf') }, [
        label(card('RemainTime^text'), { ...small, marginRight: 8 }),
        node(
          'TimerText',
          {},
          {
            props: {
              style: {
                color: WHITE,
                fontSize: 16,
                fontWeight: '900',
                lineHeight: LINE,
                textAlign: 'center',
                marginRight: 8,
              },
              timerKey: 'TRANSFER_DISCOUNT_TIMER',
              format: 'HM',
              onChanged: run('ChangeTransferTimer'),
              onFinished: run(
                'ShowPushMessage',
                { externalAction: PUSH_MESSAGE_DATA.TRANSFER_DISCOUNT.END },
                run('ForceUpdateItemPresenterReference', { itemKey: 'TransferInfoCard' }),
              ),
            },
          },
        ),
        icon('arrow_next', 14, { color: WHITE }),
      ]),
    ],
  ),
];

/** Tells how long the next unlock is still free. */
const transferCard = (key: string, visibility: VisibilityConditions) =>
  button(
    {
      key,
      analyticsKey: key,
      visibility: { ...visibility, functionString: 'return value > 0', defaultValue: 0 },
      style: { height: 60, marginTop: 4 },
      props: { buttonHeight: 60, buttonStyle: { flexDirection: 'column-reverse' } },
    },
    run('ShowScriptMessagePopup', { messagePopupDataKey: 'transferInfo' }),
    content,
  );

export const TransferInfoCard_V1 = transferCard('TransferInfoCard_V1', {
  version: '2.040',
  maxVersion: '2.231',
  USER_DATA_KEY: 'transfer_info^limit_time',
});

export const TransferInfoCard = transferCard('TransferInfoCard', {
  version: '2.233',
  minVersion: '2.233',
  LOCAL_CACHE_KEY: 'transfer_info^limit_time',
});
