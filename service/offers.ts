/** The pages of discounts and of invitations. */
import { INVITATION_CREDIT } from './account';
import { md5 } from './digest';
import { credit } from './fares';
import type { Where } from './guides';
import { escapeHtml } from './http';
import { say } from './say';
import { card, heading, hint, lead, menu, picture, points, row, type Sheet } from './sheet';
import type { World } from './world';

/**
 * Put together once, when the module loads, so nothing in it can depend on the rider or the
 * country; pages that do are functions, like invitation. The parts are joined with an empty text
 * because an array turned into a string would get commas between them.
 */
export const discounts: Sheet = {
  title: say('Discounts'),
  header: true,
  body: [
    lead(say('Ride for less'), say('Discounts that you can use today.')),
    card({
      picture: '/default/transfer.png',
      title: say('Transfer benefit'),
      words: say('Change vehicles, and the next unlock is free'),
      press: menu('UserGuide_Transfer'),
    }),
    card({
      picture: '/app/coupon_vvip@2x.png',
      title: say('Membership'),
      words: say('The more you ride, the less you pay'),
      press: menu('UserGuide_Membership'),
    }),
    card({
      picture: '/app/coupon_univ@2x.png',
      title: say('Students'),
      words: say('10% off one ride'),
      press: menu('Promotion_Academy'),
    }),
    card({
      picture: '/default/selector_care.png',
      title: say('Welfare fares'),
      words: say('For riders with a welfare card'),
      press: menu('Promotion_Welfare'),
    }),
    heading(say('More ways to save')),
    row(say('Coupons'), menu('MyPage_MyCouponList')),
    row(say('Booster'), menu('Main_Booster')),
    row(say('Invite your friends'), menu('InviteFriends')),
  ].join(''),
};

/**
 * Also built once and the same for everybody. The page itself takes in nothing: the photo goes by
 * chat, so the row to the customer center is the only way on from here.
 */
export const welfare: Sheet = {
  title: say('Welfare fares'),
  body:
    lead(say('Getting around, for everybody'), say('With a welfare card you pay less for every ride.')) +
    points([
      say('Send a photo of your card to our customer center by chat.'),
      say('We check it within two working days.'),
      say('From then on the discount is applied to every ride.'),
    ]) +
    row(say('Customer Center'), menu('ServiceCenter')),
};

/** The same short link each time, so that opening the page again leaves nothing behind. */
function invitationLink(world: World, rider: string, { address, country }: Where): string {
  // Depends on the rider alone, so a second visit overwrites the same entry instead of adding one.
  const id = md5(`invitation ${rider}`).slice(0, 10);
  // The amount follows the country of the visit. Since the id does not, opening the page from
  // another country changes what the link already sent stands for.
  const properties = JSON.stringify({
    userId: Number(rider),
    invitePolicy: { credit_invitee: credit(INVITATION_CREDIT, country).value },
  });
  // The JSON has to be encoded, as its quotes and braces do not belong in a query. The long
  // address stays in the world's links; the rider sees only the short one, which GET /l/{id} looks
  // up there and answers with a redirect.
  world.state.links[id] = `${address}/action?type=INVITE_FRIENDS&properties=${encodeURIComponent(properties)}`;
  return `${address}/l/${id}`;
}

/** Pages in a frame may not use the newer ways to copy. */
const COPY = `document.getElementById('copy').onclick = function () {
  var link = document.getElementById('link');
  link.select();
  // iPhones select nothing in a field that cannot be written.
  link.setSelectionRange(0, link.value.length);
  document.execCommand('copy');
  link.blur();
  this.textContent = this.dataset.done;
};`;

/**
 * Making this page also writes its link into the world. The ids "link" and "copy" in the markup
 * are the ones that the COPY script looks for, and data-done holds the words that the button shows
 * after a press, so markup and script must change together. The amount is worded for the country
 * of the visit, the same one that the link is made with.
 */
export function invitation({ world, rider, place }: { world: World; rider: string; place: Where }): Sheet {
  const amount = credit(INVITATION_CREDIT, place.country).display_value;
  const link = invitationLink(world, rider, place);
  return {
    title: say('Invite'),
    header: true,
    body: [
      picture('/default/invite_friends.png', 'round'),
      lead(say('Invite your friends'), say('Your friend gets %s, and so do you after their first ride.', amount)),
      `<input id="link" type="text" readonly value="${escapeHtml(link)}" aria-label="${say('Your invitation')}">
<button type="button" id="copy" class="main" data-done="${say('Copied. Now send it to your friend.')}">${say('Copy the link')}</button>`,
      heading(say('How it works')),
      points([
        say('Send the link to a friend who does not ride with us yet.'),
        say('Your friend signs up with it.'),
        say('Both of you find the credit in “My Info”.'),
      ]),
      hint(say('The credit is valid for one year.')),
    ].join(''),
    script: COPY,
  };
}

/** What a link to the app shows where there is no app. */
export const openedLink = (place: Where, type?: string): Sheet => ({
  title: 'Kivo',
  body:
    (type === 'INVITE_FRIENDS'
      ? picture('/default/invite_friends.png', 'round') +
        lead(
          say('A friend invites you to Kivo'),
          say(
            'Sign up in the app and get %s for your first rides.',
            credit(INVITATION_CREDIT, place.country).display_value,
          ),
        )
      : picture('/app/torvan_icon@2x.png', 'round') + lead('Kivo')) +
    hint(say('Open this link on a phone with the Kivo app.')),
});
