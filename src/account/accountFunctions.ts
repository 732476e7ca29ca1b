/** Login, logout and the account itself. Screens are reached by the names of their app functions. */
import { showBusy } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { cancelMenuItemBlock } from '../../OvRNLibrary/src/common/popups/menuItems';
import { ShowPopupMenu } from '../../OvRNLibrary/src/common/popups/popupMenu';
import { DELETE_ACCOUNT, GET_ACCOUNT_INFO, LOGOUT, UPDATE_AVATAR } from '../api/accountRequests';
import { RESULT } from '../api/agreed';
import type { Account } from '../api/answers';
import { change } from '../api/certain';
import { isFailure, isUnanswered } from '../api/errors';
import { changeText } from '../api/failureText';
import { findOut } from '../api/findOut';
import { outcomeOf, type Outcome } from '../api/outcome';
import { app } from '../foundation/appFunctions';
import { APP_COLOR } from '../foundation/looks/colors';
import { ExcuteFunction } from '../foundation/extension';
import { CheckAlbumPermission } from '../foundation/place/permissionChecks';
import { LoadImageFromPicker } from '../foundation/looks/pictures';
import { APP_TEXT } from '../foundation/words/texts';
import { SetLoggedUserDataStore, SetUserInfo } from '../foundation/user/login';
import { GetAccountChanges, GetLoginNumber, IsLoggedIn, SetUserDataStoreField } from '../foundation/user/store';
import { isRecord, isValidString } from '../foundation/values';
import { GetCurNavigation, GoMain } from '../navigation/registry';
import type { Picture } from '../platform/pictures/types';
import { forgetWebPages } from '../platform/webPage';
import { personal } from './contentFunctions';
import { CheckLoginUser } from './login/gate';
import { takePhoto } from './takePhoto';

interface Request {
  onFinished?: (answer: any) => void;
}

let questions = 0;
let newestAnswered = 0;
let isAskingOn = false;

/** Until then the rider would read an old debt or credit, and nobody else asks before he leaves the app and comes back. */
async function askOn(): Promise<void> {
  if (isAskingOn) return;
  isAskingOn = true;
  const answered = newestAnswered;
  const isWanted = () => newestAnswered === answered;
  await findOut({ ask: askAccount, isDone: () => true, isAsked: true, isWanted });
  isAskingOn = false;
}

/** Renews what the app knows of the rider. A slow answer never takes the place of something newer. */
export function GetAccountInfo({ onFinished }: Request = {}): void {
  questions += 1;
  const question = questions;
  const changes = GetAccountChanges();
  void GET_ACCOUNT_INFO({
    successed: (account) => {
      const isNewest = question > newestAnswered;
      if (isNewest && GetAccountChanges() !== changes) {
        GetAccountInfo({ onFinished });
        return;
      }
      if (isNewest && isRecord(account)) {
        newestAnswered = question;
        void SetLoggedUserDataStore(account);
      }
      ExcuteFunction(onFinished, account);
    },
    failed: (failure) => {
      if (IsLoggedIn() && isUnanswered(failure)) void askOn();
      ExcuteFunction(onFinished, failure);
    },
  });
}

/** The same for code that needs an answer. Gives nothing when there was none. */
export const askAccount = (): Promise<Account | undefined> =>
  new Promise((resolve) => {
    const onFinished = (answer: unknown) =>
      resolve(isRecord(answer) && !isFailure(answer) ? (answer as unknown as Account) : undefined);
    GetAccountInfo({ onFinished });
  });

/** The action is for after the login: a rider who is logged in has nothing to do here. */
export function Login(action?: unknown): void {
  if (!IsLoggedIn()) CheckLoginUser(action);
}

let isLeaving = false;

/**
 * Ends the login on this device whatever the service answers. The service goes on knowing the device: with the same phone
 * number it lets the rider in again without a code.
 */
async function leave(request: () => Promise<Outcome<unknown>>): Promise<Outcome<unknown> | undefined> {
  if (!IsLoggedIn() || isLeaving) return undefined;
  isLeaving = true;
  const login = GetLoginNumber();
  const endBusy = showBusy();
  try {
    const outcome = await request();
    // It may have ended by itself meanwhile, and the next one is none of our business.
    if (GetLoginNumber() === login) await SetUserInfo(null, null);
    GoMain();
    forgetWebPages();
    return outcome;
  } finally {
    endBusy();
    isLeaving = false;
  }
}

export async function Logout(callback?: unknown): Promise<void> {
  const outcome = await leave(() => outcomeOf(LOGOUT));
  if (!outcome) return;
  if (outcome.kind === 'done') app.ForceUpdateMainView();
  ExcuteFunction(callback, outcome.kind === 'done' ? outcome.answer : outcome.failure);
}

const REASON_TIME = 5000;

/** Of an account that is gone the service says the same as of a login that has ended. */
async function isDeleted(): Promise<boolean | undefined> {
  const outcome = await outcomeOf((answering) => GET_ACCOUNT_INFO(answering, true));
  if (outcome.kind === 'done') return false;
  return outcome.failure.errCode === RESULT.LOGGED_OUT || undefined;
}

/** Deletes the account. */
export async function SignOut(): Promise<void> {
  const question = { ask: isDeleted, isDone: (isGone: boolean) => isGone };
  let message: string | undefined;
  await leave(async () => {
    const outcome = await change(DELETE_ACCOUNT, question, () => {});
    // The rider would take the account for deleted, since his login ends in any case.
    message = changeText('DELETION', outcome);
    return outcome;
  });
  if (message) ShowToast({ message, duration: REASON_TIME });
}

const AVATAR = { cropping: true, imageWidth: 320, imageHeight: 320 };

function uploadAvatar({ path }: Picture, onFinished: unknown): void {
  const endBusy = showBusy();
  const finish = (answer: unknown) => {
    endBusy();
    ExcuteFunction(onFinished, answer);
  };
  void UPDATE_AVATAR({
    filePath: path,
    successed: (answer) => {
      if (isValidString(answer?.avatar)) SetUserDataStoreField('avatar', answer.avatar, true);
      finish(answer);
    },
    failed: finish,
  });
}

const chooseAvatar = personal(({ onFinished }) => {
  const upload = (picture?: Picture) => {
    if (isValidString(picture?.path)) uploadAvatar(picture, onFinished);
  };
  const row = (name: string, onButtonPress: () => void) => ({
    text: APP_TEXT('APP_COMMON', 'BUTTON', name),
    textStyle: { color: APP_COLOR.appBlue },
    onButtonPress,
  });
  ShowPopupMenu({
    popupMenuItemBlocks: [
      [
        row('TAKE_PHOTO', () => void takePhoto(AVATAR, upload)),
        row('SELECT_FROM_ALBUM', () =>
          CheckAlbumPermission(() => void LoadImageFromPicker({ ...AVATAR, maxFiles: 1 }, upload)),
        ),
      ],
      cancelMenuItemBlock({ text: APP_TEXT('APP_COMMON', 'BUTTON', 'CANCEL') }),
    ],
  });
});

/** Nobody is called back when the rider takes no picture after all. */
export function ChangeAvatar(request: Request = {}): void {
  if (GetCurNavigation()) chooseAvatar(request);
}
