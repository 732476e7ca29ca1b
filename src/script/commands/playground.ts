import type { CommandGroup } from './group';

/** A developer's aid: a push message as the service would send it, one second after the press. */
export const Playground__OCHRE__Functions: CommandGroup = ({ ExcuteAppFunction }) => ({
  PLAYGROUND__OCHRE__SendPushMessage: () => {
    const message = {
      messageId: `0:1700000000000000%${Math.floor(Math.random() * 10000)}`,
      from: 'playground',
      notification: { title: 'Push', body: 'A message of the playground' },
      data: { action: 'NONE', actionType: 'WithoutMessage', menuKey: 'MyPage_PaymentMethodsManagement' },
    };
    setTimeout(() => ExcuteAppFunction('HandlePushMessage', message), 1000);
  },
});
