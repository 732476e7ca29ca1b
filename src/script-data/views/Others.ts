import { OUTSIDE_PAGES } from '../../foundation/settings';
import type { FunctionBlock, ScriptNode } from '../../script/engine/types';
import { button, byCountry, image, label, run, text, webViewPage } from '../vocabulary';

const contact = (
  request: string,
  press: FunctionBlock,
  picture: { name: string; size?: number },
  backgroundColor: string,
  textPath: string,
) =>
  button(
    {
      analyticsKey: `CSCenter_REQUEST_${request}`,
      style: { height: 56, marginBottom: 8 },
      props: { buttonHeight: 56, buttonStyle: { borderRadius: 8, backgroundColor } },
    },
    press,
    [
      image(picture.name, { width: picture.size ?? 30, height: picture.size ?? 30, marginRight: 8 }),
      label(text(textPath), { color: '#FFFFFF', fontSize: 16, fontWeight: '600' }),
    ],
  );

const EMAIL_TEXT = 'SCRIPT_TEXT^RidingCSButtons^ContactByEmail^text';

const email = (language: string, title: unknown) =>
  contact(
    'EMAIL',
    run('ShowStackViewer', {
      Screen: 'WebViewer',
      title,
      properties: {
        url: webViewPage(`/service/${language}/mail?userid=%1$s&token=%2$s`),
        useToken: true,
        zoomable: false,
        showProgress: true,
        useCachingDate: false,
        props: { allowsInlineMediaPlayback: true },
      },
    }),
    { name: 'EMAIL_ICON', size: 25 },
    '#404040',
    EMAIL_TEXT,
  );

/** The ways to the customer centre on its menu page. */
export const Others = {
  CS_Center: byCountry<ScriptNode[]>({
    KR: [
      contact('CHAT', run('ShowChatScreen'), { name: 'CHAT_ICON' }, '#4487F3', 'CS^BUTTON^REQUEST_CHAT'),
      contact(
        'PHONE_CALL',
        run('CallCSCenter'),
        { name: 'TORVAN_CALL_ICON_01' },
        '#00d137',
        'CS^BUTTON^REQUEST_PHONE_CALL',
      ),
      contact(
        'INSURANCE',
        run('ShowInsuranceGuidePopup'),
        { name: 'TORVAN_CALL_ICON_02' },
        '#404040',
        'CS^BUTTON^REQUEST_INSURANCE',
      ),
      label(text('CS^MESSAGE^CS_REQUEST_POLICY'), { color: '#808080', fontSize: 11, lineHeight: 16 }),
    ],
    US: [email('en', 'Contact Us')],
    TH: [
      contact(
        'LINE',
        run('OpenUrl', { url: OUTSIDE_PAGES.lineAccount }),
        { name: 'LINE_ICON', size: 25 },
        '#5AC462',
        'SCRIPT_TEXT^RidingCSButtons^ContactByLine^text',
      ),
      email('th', text(EMAIL_TEXT)),
    ],
  }),
};
