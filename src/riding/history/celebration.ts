/** After the ride that lifts the rider to the next level. */
import { app } from '../../foundation/appFunctions';
import { ScaleSize } from '../../foundation/looks/styles';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetLoggedUserDataStore, IsLoggedIn } from '../../foundation/user/store';
import { isValidNumber, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetCurNavigation } from '../../navigation/registry';
import { packagedAnimation } from '../../script/view/animations';
import { ShowPopupMessageBox } from '../../script/view/messageBoxes';

const title = (name: string) => APP_TEXT('ACCOUNT', 'TITLE', name);

export const stopCelebration = (): void => void app.HideLottieView();

function celebrate(level: string, redraw: () => void): void {
  redraw();
  const benefits = GetLoggedUserDataStore()?.membership.table.find((row) => row.level === level)?.benefits;
  ShowPopupMessageBox(GetCurNavigation(), {
    modal: true,
    title: `${level.toUpperCase()} ${title('CELEBRATE_LEVEL')}`,
    tltleStyle: { fontSize: ScaleSize(22), lineHeight: ScaleSize(30) },
    message: benefits,
    leftButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
    leftButtonColor: '#424242',
    rightButtonText: title('LEVEL_BENEFITS'),
    rightButtonFn: () => {
      app.NavigateSubPage({ menuKey: 'Main_GreenMemberShip' });
      return true;
    },
    componentWillUnmountFn: () => {
      stopCelebration();
      redraw();
      (GetLoggedUserDataStore() as AnyRecord | undefined)?.updateLevelAnimation?.();
    },
  });
  app.ShowLottieView({ source: packagedAnimation('levelUp'), speed: 1.5, loop: true });
}

/**
 * Lets the level bar take the points of the ride, and celebrates a new level. The account may have told of it already, so the
 * level `before` the ride counts.
 */
export function takePoints(membership: AnyRecord | undefined, before: string | undefined, redraw: () => void): void {
  const { eco_point: points, level } = membership ?? {};
  const store = GetLoggedUserDataStore();
  if (!isValidNumber(points) || Math.round(points) <= 0 || !store || !IsLoggedIn()) return;
  const rank = (name: string) => store.membership.table.findIndex((row) => row.level === name);
  const isRaised = before !== undefined && rank(level) > rank(before);
  const animationFinished = () => celebrate(level, redraw);
  const isShown = store.setEcoPoint({ eco_point: Math.round(points), level, duration: 500, animationFinished });
  if (isRaised && !isShown) animationFinished();
  ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
}
