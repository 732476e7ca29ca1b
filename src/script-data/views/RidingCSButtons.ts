import { APP_COLOR } from '../../foundation/looks/colors';
import { OUTSIDE_PAGES } from '../../foundation/settings';
import type { FunctionBlock } from '../../script/engine/types';
import {
  appFunction,
  button,
  byCountry,
  HAIRLINE,
  icon,
  label,
  run,
  runByCountry,
  text,
  view,
  webViewPage,
} from '../vocabulary';

const { GREY } = APP_COLOR.KIVOTER;

const contact = (analyticsKey: string, countries: string[], glyph: string, words: string, press: FunctionBlock) =>
  button(
    {
      analyticsKey: `RidingCSButtons_${analyticsKey}`,
      visibility: { countries },
      style: { flexGrow: 1 },
      props: { buttonStyle: { flexDirection: 'column' } },
    },
    press,
    [
      icon(glyph, 22, { color: GREY[300] }),
      label(text(`SCRIPT_TEXT^RidingCSButtons^${words}^text`), {
        fontSize: 14,
        color: GREY[300],
        marginTop: 4,
        textAlign: 'center',
      }),
    ],
  );

/** Between two buttons. One that has no button on one side falls outside the row and is cut off. */
const divider = view({
  width: HAIRLINE,
  height: '50%',
  marginHorizontal: -1,
  alignSelf: 'center',
  backgroundColor: GREY[500],
});

const mail = (language: string) => webViewPage(`/service/${language}/mail?userid=%1$s&token=%2$s`);

/** How to reach the customer centre during a ride; each country has its own ways. */
export const RidingCSButtons = view(
  {
    flexDirection: 'row',
    height: 68,
    marginVertical: 16,
    marginBottom: 32,
    // More would cut the tails of letters on narrow phones.
    paddingVertical: 10,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: GREY[1000],
  },
  [
    contact('CallCSCenter', ['KR', 'US'], 'call', 'CallCSCenter', run('CallCSCenter')),
    divider,
    contact(
      'ShowTwcWebChatScreen',
      ['KR', 'TH'],
      'chatting',
      'ShowChatScreen',
      runByCountry({
        KR: appFunction('ShowChatScreen'),
        TH: appFunction('OpenUrl', { url: OUTSIDE_PAGES.lineAccount }),
      }),
    ),
    contact(
      'ContactByEmail',
      ['TH', 'US'],
      'invite',
      'ContactByEmail',
      run('ContactByEmail', {
        title: text('SCRIPT_TEXT^RidingCSButtons^ContactByEmail^text'),
        url: byCountry({ KR: mail('ko'), US: mail('en'), TH: mail('th') }),
      }),
    ),
    divider,
    contact('ShowInsuranceGuidePopup', ['KR'], 'insurance', 'ShowInsuranceGuidePopup', run('ShowInsuranceGuidePopup')),
  ],
  { key: 'RidingCSButtons' },
);
