/*
 * Describes the card that asks for all permissions, together with the message popup that belongs
 * to it. The card is a script tree: the picture's address and height and the press handler are
 * left as bound names, and `datas` supplies the first two under the same names, `imageSource` and
 * `imageSize`. A renamed binding therefore needs the same change in `datas`. Fixed texts go
 * straight into the tree or the popup, each wrapped by `inAllLanguages`.
 */
import { APP_COLOR } from '../foundation/looks/colors';
import { REQUEST_ALL_PERMISSIONS } from '../texts/script';

import { MessagePopupTemplates } from './messagePopups';
import { bound, button, image, label, run, view } from './vocabulary';

const { GREEN, WHITE } = APP_COLOR.KIVOTER;

/**
 * `image` is renamed to `picture` because the builder imported from the vocabulary already owns
 * the name `image` in this module.
 */
const { agree, image: picture, messagePopupData } = REQUEST_ALL_PERMISSIONS.RequestAllPermissions;

/** The record itself, not its path: this document keeps its texts when another text table has been downloaded. */
const inAllLanguages = <T extends object>(leaf: T) => ({ SELECT_LOCALE: { ...leaf } });

/**
 * Serves both as the style width and inside the function string that works out the height, so the
 * picture keeps its proportions. A source of 560 by 400 gives 280 * 400 / 560 = 200. The number is
 * written into the string when the module loads, since the string cannot see this constant later.
 */
const PICTURE_WIDTH = 280;

/**
 * The padding of 16 on both sides leaves 328 - 32 = 296 for the content, so the picture of 280
 * fits; a wider picture would be cut by `overflow: 'hidden'`.
 */
const card = view(
  {
    width: 328,
    backgroundColor: WHITE,
    borderRadius: 8,
    flexDirection: 'column',
    justifyContent: 'center',
    overflow: 'hidden',
    padding: 16,
  },
  [
    image(
      { uri: bound('imageSource') },
      {
        alignSelf: 'center',
        width: PICTURE_WIDTH,
        height: bound('imageSize', { functionString: `return (${PICTURE_WIDTH} * value.height) / value.width` }),
        marginTop: 8,
        marginBottom: 24,
      },
      // A first start may have no network.
      { resizeMode: 'contain', placeholder: 'PERMISSONS_GUIDE' },
    ),
    button(
      {
        analyticsKey: 'RequestAllPermissions_Agree',
        style: { height: 60, marginTop: 16 },
        props: {
          buttonStyle: { borderRadius: 8, backgroundColor: GREEN[200] },
          onButtonPress: bound('onButtonPress'),
        },
      },
      {},
      [
        label(inAllLanguages(agree), {
          fontSize: 18,
          fontWeight: '600',
          color: WHITE,
          textAlign: 'center',
          lineHeight: 28,
        }),
      ],
    ),
  ],
);

/** Explains the permissions before the system asks for them, and what to do after a refusal. */
export const RequestAllPermissions = {
  script: card,
  datas: {
    imageSize: inAllLanguages(picture.size),
    imageSource: inAllLanguages(picture.source),
  },
  messagePopupData: {
    script: MessagePopupTemplates.MessagePopup_Hor_Buttons,
    datas: {
      title: inAllLanguages(messagePopupData.title),
      message: inAllLanguages(messagePopupData.message),
      buttons: [
        {
          title: inAllLanguages(messagePopupData.buttons.close),
          buttonStyleType: 'no_outline',
          onButtonPress: run('CheckAllPermission_Close'),
        },
        {
          title: inAllLanguages(messagePopupData.buttons.go_setting),
          buttonStyleType: 'yes_fill',
          onButtonPress: run('CheckAllPermission_GoSetting'),
        },
      ],
    },
  },
};
