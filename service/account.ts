import type { Answers, Code, Notifications } from '../src/api/answers';
import {
  NOTHING,
  open,
  parseRecord,
  personal,
  Refusal,
  scripted,
  WRONG_CODE,
  type ApiCall,
  type RiderCall,
} from './api';
import { bringCode } from './devices';
import { credit } from './fares';
import { isCountry, type Country } from './places';
import {
  accountOf,
  coupon,
  deposit,
  enter,
  findRider,
  isDevice,
  marketing,
  newRider,
  TWENTY_PERCENT,
  type Rider,
} from './riders';
import { runningOf } from './rides';
import type { Route } from './route';
import { say } from './say';
import { keepPhoto } from './uploads';
import { nextNumber } from './world';

const SENDS = 5;
const CODE_SECONDS = 180;
const CODE = '1234';
const CARRIER_CODE = '123456';
const FORGOTTEN_AFTER = 3600;

function sendCode({ world, time }: ApiCall, contact: string, code = CODE): Code {
  if (!contact) throw new Refusal(say('Please check what you entered.'), 'A-0001');
  const known = world.state.codes[contact];
  const sent = known && time < known.until + FORGOTTEN_AFTER ? known.sent : 0;
  if (sent >= SENDS) throw new Refusal(say('Too many codes were sent. Please try again later.'), 'A-0005');
  world.state.codes[contact] = { sent: sent + 1, until: time + CODE_SECONDS };
  bringCode(world, code);
  return {
    certify_code_count: code.length,
    remaining_count: SENDS - sent - 1,
    expire_second: CODE_SECONDS,
    contact_info: contact,
  };
}

type CodeCheck = { right?: string; goodUntil?: number; isEarlier?: boolean };

function checkCode(
  { world, time }: ApiCall,
  contact: string,
  code: string | undefined,
  { right = CODE, goodUntil = 0, isEarlier = false }: CodeCheck = {},
): void {
  const sent = world.state.codes[contact];
  if (!sent || code !== right) {
    const text = isEarlier
      ? 'The code from the text message was wrong. Please go back and enter it again.'
      : 'The code is incorrect.';
    throw new Refusal(say(text), 'A-0003', WRONG_CODE);
  }
  if (time > Math.max(sent.until, goodUntil))
    throw new Refusal(say('The verification code has expired.'), 'A-0004', WRONG_CODE);
}

const countryFor = (code: string | undefined): Country => (isCountry(code) ? code : 'us');

const addressee = (email: string | undefined) => (email ?? '').trim().toLowerCase();

function device({ fields }: ApiCall): string {
  if (!isDevice(fields.token)) throw new Refusal(say('This device cannot receive notifications.'), 'A-0010');
  return fields.token;
}

function verify(call: ApiCall): Answers['VERIFY_USER'] {
  const { fields, world } = call;
  const token = device(call);
  if (!/^\d{8,15}$/.test(fields.mobile ?? '')) throw new Refusal(say('Please check the phone number.'), 'A-0001');
  const rider = findRider(world, fields.mobile);
  const register_method = fields.mobile.endsWith('99') ? 'kcb' : 'sms';
  if (!rider) {
    const user = { email: '', available_deposit: credit(0, countryFor(fields.country_code)) };
    return { already_registered: false, register_method, user };
  }
  const user = enter(rider, token)
    ? accountOf(world, rider)
    : { email: rider.email, available_deposit: deposit(rider) };
  return { already_registered: true, register_method, user };
}

/** A known number with another e-mail address belongs to somebody new. */
function register(call: ApiCall, mobile: string, email: string | undefined): Answers['REGISTER_USER_SMS'] {
  const { world, fields, time } = call;
  const token = device(call);
  let rider: Rider | undefined = findRider(world, mobile);
  if (rider && email !== undefined && rider.email !== email) {
    rider.mobile = '';
    rider.loggedIn = false;
    rider = undefined;
  }
  if (!rider) {
    rider = newRider(nextNumber(world), mobile, countryFor(fields.country_code), time);
    rider.email = email ?? '';
    rider.coupons = [
      coupon(nextNumber(world), time, { ...TWENTY_PERCENT, code: 'welcome', title: say('Welcome coupon') }),
    ];
    world.state.riders.push(rider);
  }
  const consent = parseRecord(fields.notifications) as Partial<Notifications>;
  if (consent.sub_list?.marketing_push) {
    rider.notifications = marketing(Boolean(consent.sub_list.marketing_push.agree), time);
  }
  rider.devices = [token];
  enter(rider, token);
  return accountOf(world, rider);
}

function registerBySms(call: ApiCall) {
  const { fields, world } = call;
  const email = addressee(fields.email);
  // It was typed before the e-mail code was sent, but only now is it seen.
  checkCode(call, fields.mobile, fields.certify_code, {
    goodUntil: world.state.codes[email]?.until,
    isEarlier: true,
  });
  checkCode(call, email, fields.email_certify_code);
  const account = register(call, fields.mobile, email);
  delete world.state.codes[fields.mobile];
  delete world.state.codes[email];
  return account;
}

function registerByCarrier(call: ApiCall) {
  const { fields, world } = call;
  const mobile = world.state.checks[fields.seq_no ?? ''];
  if (!mobile) throw new Refusal(say('Please ask for a new code.'), 'A-0002');
  checkCode(call, mobile, fields.certify_code, { right: CARRIER_CODE });
  const account = register(call, mobile, undefined);
  delete world.state.checks[fields.seq_no];
  delete world.state.codes[mobile];
  return account;
}

function setNotifications({ rider, fields, time }: RiderCall): Notifications {
  const wanted = parseRecord(fields.notifications) as Partial<Notifications>;
  const update_at = new Date(time * 1000).toISOString();
  const { sub_list } = rider.notifications;
  for (const [key, entry] of Object.entries(wanted.sub_list ?? {})) {
    if (typeof entry?.agree === 'boolean') sub_list[key] = { agree: entry.agree, update_at };
  }
  rider.notifications = { ...rider.notifications, ...(wanted.all && { all: wanted.all }), sub_list };
  return rider.notifications;
}

function registerLicence({ rider, fields }: RiderCall) {
  const number = (fields.license_no ?? fields.applicant_id ?? '').trim();
  if (!number || /^0+$/.test(number)) throw new Refusal(say('This license number is not valid.'), 'R-0002');
  rider.has_driver_license = true;
  return NOTHING;
}

export const INVITATION_CREDIT = 2000;
const INVITED = 2;

const invitation = ({ address, rider }: RiderCall): Answers['INVITE_FRIENDS'] => ({
  title_img: `${address}/default/invite_friends.png`,
  message: {
    title: say('Invite your friends'),
    description: say(
      'Your friend gets %s, and so do you after their first ride.',
      credit(INVITATION_CREDIT, rider.country).display_value,
    ),
    invite_button: say('Invite'),
    invite_stats: {
      title: say('Your invitations'),
      details: [
        {
          icon: `${address}/default/invite_friend.png`,
          text: say('Friends who joined'),
          type: 'invited_friends',
          value: String(INVITED),
        },
        {
          icon: `${address}/default/invite_credit.png`,
          text: say('Credit you received'),
          type: 'invited_credit',
          value: credit(INVITED * INVITATION_CREDIT, rider.country).display_value,
        },
      ],
    },
    notice: say('The credit is valid for one year.'),
  },
  invite_credit_policy: { credit_invitee: credit(INVITATION_CREDIT, rider.country).value },
});

const USER = '/api/v1/user';

export const accountRoutes: Route[] = [
  open(`POST ${USER}/verify`, 'VERIFY_USER', verify),
  open('POST /api/v1/certify/sms', 'GET_VERIFICATION_CODE', (call) => ({
    ...sendCode(call, call.fields.mobile),
    mobile: call.fields.mobile,
  })),
  open('POST /api/v1/certify/email', 'GET_VERIFICATION_EMAIL', (call) => sendCode(call, addressee(call.fields.email))),
  open('POST /api/v1/certify/kcb', 'GET_KCB_VERIFICATION_CODE', (call) => {
    sendCode(call, call.fields.mobile, CARRIER_CODE);
    const seq_no = `K${nextNumber(call.world)}`;
    call.world.state.checks[seq_no] = call.fields.mobile;
    return { seq_no };
  }),
  open('POST /api/v1/certify/kcb/resend', 'GET_KCB_VERIFICATION_CODE_RESEND', (call) =>
    sendCode(call, call.world.state.checks[call.fields.seq_no ?? ''] ?? '', CARRIER_CODE),
  ),
  open('POST /api/v2/user/register/sms', 'REGISTER_USER_SMS', registerBySms),
  open(`POST ${USER}/register/kcb`, 'REGISTER_USER_KCB', registerByCarrier),
  personal(`GET ${USER}`, 'GET_ACCOUNT_INFO', ({ world, rider }) => accountOf(world, rider)),
  open(
    `POST ${USER}`,
    ({ fields }) => ('imp_uid' in fields ? 'CERTIFY' : 'LOGIN'),
    () => NOTHING,
  ),
  personal(`POST ${USER}/logout`, 'LOGOUT', ({ rider }) => {
    rider.loggedIn = false;
    return NOTHING;
  }),
  personal(`DELETE ${USER}/withdrawal`, 'DELETE_ACCOUNT', ({ world, rider }) => {
    if (rider.debt) throw new Refusal(say('Please pay off your balance first.'), 'U-0007');
    if (runningOf(world, rider)) throw new Refusal(say('Please end your ride first.'), 'S0002');
    world.state.riders = world.state.riders.filter((one) => one !== rider);
    return NOTHING;
  }),
  personal(`PATCH ${USER}/avatar`, 'UPDATE_AVATAR', ({ world, rider, files, address }) => {
    if (files.length === 0) throw new Refusal(say('The picture is missing.'), 'A-0011');
    rider.avatar = `${address}/${keepPhoto(world, files[0], 'avatars')}`;
    return { avatar: rider.avatar };
  }),
  personal(`PATCH ${USER}/nickname`, 'UPDATE_NICKNAME', ({ rider, fields }) => {
    const nickname = (fields.nickname ?? '').trim();
    if (!nickname) throw new Refusal(say('Please enter a name.'), 'A-0012');
    rider.nickname = nickname.slice(0, 40);
    return NOTHING;
  }),
  personal(`PATCH ${USER}/fcm-token`, 'UPDATE_TOKEN', (call) => {
    // The signature of the present login was made from the old token, so both stay good.
    call.rider.devices = [...new Set([...(call.rider.devices ?? []), device(call)])];
    return NOTHING;
  }),
  personal(`POST ${USER}/notification-settings`, 'SET_PUSH_NOTIFICATION', setNotifications),
  personal(`POST ${USER}/driver-license`, 'REGISTER_LICENSE', registerLicence),
  personal(`POST ${USER}/driver-license/us`, 'REGISTER_US_LICENSE', registerLicence),
  personal(`POST ${USER}/identity-verification`, 'GET_IDENTITY_START_DATA', ({ world }) => {
    const number = nextNumber(world);
    return { sdkToken: `token-${number}`, workflowRunId: `run-${number}`, applicant_id: `applicant-${number}` };
  }),
  scripted('POST /api/v1/benefits/student', 'STUDENT_CODE', (call) => sendCode(call, addressee(call.fields.email))),
  scripted('POST /api/v1/benefits/student/verify', 'STUDENT_VERIFY', ({ world, rider, fields, time }) => {
    if (fields.certify_code !== CODE) throw new Refusal(say('The code is incorrect.'), 'A-0003', WRONG_CODE);
    const benefit = {
      title: say('Student coupon'),
      description: say('10% off one ride'),
      number: 10,
      unit: '%',
      shown: '10%',
    };
    rider.coupons.push(coupon(nextNumber(world), time, benefit, 180));
    return NOTHING;
  }),
  personal('GET /api/v1/invite-friends', 'INVITE_FRIENDS', invitation),
];
