import { APP_COLOR } from '../../foundation/looks/colors';
import type { ScriptNode, StyleRecord } from '../../script/engine/types';
import { button, HAIRLINE, label, node, openMenu, run, text, view } from '../vocabulary';

const { GREEN, GREY, WHITE } = APP_COLOR.KIVOTER;

// The profile card fills the nodes whose keys begin with "loggedInUser", and draws the membership level in place of
// `UserLevel`. "0 C" and "0 개" only hold their place.

const AS_HIGH_AS_ITS_CONTENT = 'undefined';

const nameAndPicture = (color: string, content: ScriptNode['text']) =>
  view({ flexDirection: 'row', alignItems: 'center' }, [
    node(
      'Text',
      { flexGrow: 2, flexShrink: 1, fontSize: 18, fontWeight: '900', lineHeight: 24, textAlign: 'left', color },
      { key: 'loggedInUserProfileText', ...(content && { text: content }) },
    ),
    node(
      'Image',
      {
        width: 48,
        height: 48,
        borderRadius: 100,
        borderWidth: HAIRLINE,
        borderColor: APP_COLOR.lightBorder,
      },
      { key: 'loggedInUserProfileAvatar', props: { resizeMode: 'cover' } },
    ),
  ]);

const userLevel: ScriptNode = { component: 'UserRender', key: 'UserLevel' };

const small = (color: string, fontWeight: string): StyleRecord => ({ fontSize: 14, fontWeight, color });

export const Profile = node(
  'Profile',
  { marginTop: 16, marginBottom: 8 },
  {
    key: 'Profile',
    props: {
      loggedInUserScript: view({ backgroundColor: 'transparent' }, [
        button(
          {
            analyticsKey: 'Main_Profile_MyPage',
            style: { height: AS_HIGH_AS_ITS_CONTENT },
            props: {
              buttonStyle: {
                flex: AS_HIGH_AS_ITS_CONTENT,
                flexDirection: 'column',
                alignItems: 'stretch',
                padding: 16,
                paddingTop: 20,
                paddingBottom: 0,
                borderRadius: 8,
                borderWidth: 1,
                borderColor: GREY[400],
                backgroundColor: GREY[300],
              },
            },
          },
          openMenu('MyPage'),
          [
            nameAndPicture(GREY[1200], text('SCRIPT_TEXT^Profile^loggedInUserProfileText^text')),
            userLevel,
            view({ flexDirection: 'row', height: 52, borderTopWidth: 0.5, borderTopColor: GREY[500] }, [
              button({ analyticsKey: 'Main_Profile_Credit', style: { flexGrow: 1 } }, run('CheckUserCredit'), [
                label('0 C', small(GREY[800], '600'), { key: 'loggedInUserCredit' }),
              ]),
              view({ width: 0.5, marginVertical: 16, backgroundColor: GREY[500] }),
              button({ analyticsKey: 'Main_Profile_Coupon', style: { flexGrow: 1 } }, openMenu('MyPage_MyCouponList'), [
                label(text('SCRIPT_TEXT^Profile^Coupon^text'), { ...small(GREY[800], '600'), marginRight: 8 }),
                label('0 개', small(GREEN[200], '700'), { key: 'loggedInUserCoupon' }),
              ]),
            ]),
          ],
        ),
      ]),
      loggedOutUserScript: button(
        {
          analyticsKey: 'Main_Profile_Login',
          style: { height: AS_HIGH_AS_ITS_CONTENT },
          props: {
            buttonStyle: { flex: AS_HIGH_AS_ITS_CONTENT, flexDirection: 'column', alignItems: 'flex-start' },
          },
        },
        run('CheckLoginUser'),
        [
          view({ flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', alignSelf: 'stretch' }, [
            label(text('SCRIPT_TEXT^Profile^loggedOutUserScript^text'), {
              flexShrink: 1,
              fontSize: 24,
              fontWeight: '700',
              lineHeight: 32,
              color: GREY[1200],
            }),
            view(
              {
                height: 38,
                paddingHorizontal: 16,
                borderRadius: 8,
                borderWidth: 1,
                borderColor: GREEN[200],
                backgroundColor: WHITE,
                justifyContent: 'center',
              },
              [label(text('SCRIPT_TEXT^Profile^Start^text'), small(GREEN[200], '600'))],
            ),
          ]),
          label(text('SCRIPT_TEXT^Profile^CheckLoginUser^text'), { ...small(GREY[700], '400'), marginTop: 16 }),
        ],
      ),
    },
  },
);

/** The dark card of the riding screen; it is not pressable itself. */
export const RidingProfile = node(
  'Profile',
  { marginTop: 12 },
  {
    key: 'RidingProfile',
    props: {
      loggedInUserScript: view({ backgroundColor: 'transparent' }, [
        view(
          {
            padding: 16,
            paddingTop: 20,
            paddingBottom: 0,
            borderRadius: 8,
            backgroundColor: GREY[1000],
            borderColor: GREY[1100],
          },
          [
            nameAndPicture(GREY[400], text('SCRIPT_TEXT^RidingProfile^loggedInUserProfileText^text')),
            userLevel,
            view({ flexDirection: 'row', height: 52, borderTopWidth: HAIRLINE, borderTopColor: GREY[800] }, [
              button(
                { analyticsKey: 'RidingProfile_CheckUserCredit', style: { flexGrow: 1 } },
                run('CheckUserUnpaidAmount'),
                [label('0 C', small(GREY[700], '600'), { key: 'loggedInUserCredit' })],
              ),
              view({ width: HAIRLINE, marginVertical: 16, backgroundColor: GREY[800] }),
              button({ style: { flexGrow: 1 } }, openMenu('MyPage_MyCouponList'), [
                label(text('SCRIPT_TEXT^RidingProfile^Coupon^text'), { ...small(GREY[700], '600'), marginRight: 8 }),
                label('0 개', small(GREY[400], '700'), { key: 'loggedInUserCoupon' }),
              ]),
            ]),
          ],
        ),
      ]),
      loggedOutUserScript: view({}),
    },
  },
);
