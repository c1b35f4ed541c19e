import type {ScreenParams} from '@lmco/smodule-navigation';
import {modalScreenOptions, transparentScreenOptions} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {createStackNavigator, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useRef} from 'react';
import type {ORDER_TIPS_TRANSFER_STACK_NAME} from '../ids';
import {EOrderTipsTransferScreens as Screens, TIPS_CONFIRMATION_SCREEN, tipsTransfer} from '../ids';
import {msgs} from '../messages';
import {t} from '../texts';
import {CustomAmountModal} from './custom-amount-modal';
import {bindToStack, InstanceContext} from './instance';
import {OrderTipsTransferErrorScreen} from './order-tips-transfer-error-screen';
import {OrderTipsTransferScreen} from './order-tips-transfer-screen';
import {OrderTipsTransferStatusScreen} from './order-tips-transfer-status-screen';
import {HumaneTorvenToolsModal} from './payment-tools-modal';
import {TipsConfirmationScreen} from './tips-confirmation-screen';
import {TorvenAchievementModal} from './torven-achievement-modal';

export {t} from '../texts';

const {Navigator, Screen} = createStackNavigator();

const pages = [
  [Screens.ORDER_TIPS_TRANSFER_SCREEN, OrderTipsTransferScreen, {title: t('tips')}],
  [Screens.ORDER_TIPS_TRANSFER_STATUS_SCREEN, OrderTipsTransferStatusScreen, {title: t('thankYouEmptyName')}],
  [Screens.ORDER_TIPS_TRANSFER_ERROR_SCREEN, OrderTipsTransferErrorScreen, {title: t('errorTitle')}],
  [
    Screens.ORDER_TIPS_TRANSFER_OTHER_AMOUNT_MODAL,
    CustomAmountModal,
    {...transparentScreenOptions, title: t('customAmount')},
  ],
  [
    Screens.ORDER_TIPS_TORVEN_CUSTOM_AMOUNT_MODAL,
    CustomAmountModal,
    {...transparentScreenOptions, title: t('customAmount')},
  ],
  [
    Screens.ORDER_TIPS_TORVEN_PAYMENT_TOOLS_MODAL,
    HumaneTorvenToolsModal,
    {...transparentScreenOptions, title: t('paymentTool')},
  ],
  [
    Screens.ORDER_TIPS_TORVEN_ACHIEVEMENT_MODAL,
    TorvenAchievementModal,
    {...transparentScreenOptions, title: t('achievements')},
  ],
  [TIPS_CONFIRMATION_SCREEN, TipsConfirmationScreen, {...modalScreenOptions, title: t('confirmation')}],
] as const;

const screens = pages.map(([name, view, options]) => ({name, options, component: bindToStack(view)}));

type Props = ScreenProps<ScreenParams<typeof ORDER_TIPS_TRANSFER_STACK_NAME>>;

/** After a page reload, a new instance is spawned, which opens this stack by itself. */
export const OrderTipsTransferStack = ({route: {params}}: Props) => {
  const {instanceID, flags} = params;
  useEffect(() => {
    if (instanceID === undefined) void tipsTransfer.spawn(flags);
  }, [instanceID, flags]);
  return instanceID === undefined ? null : <Transfer instanceID={instanceID} />;
};

/** All screens of one transfer. */
const Transfer = ({instanceID}: {readonly instanceID: string}) => {
  const endWithRoute = useDisposeWithRoute();
  const shown = useRef(instanceID);
  useEffect(() => {
    if (shown.current !== instanceID) tipsTransfer.dispatch(msgs.stackLeft(), shown.current);
    shown.current = instanceID;
    // The instance disposes itself, because it still follows a running transfer.
    endWithRoute(() => tipsTransfer.dispatch(msgs.stackLeft(), instanceID));
  }, [endWithRoute, instanceID]);
  return (
    <InstanceContext value={instanceID}>
      <Navigator initialRouteName={Screens.ORDER_TIPS_TRANSFER_SCREEN}>
        {screens.map(({name, component, options}) => (
          <Screen key={name} name={name} component={component} options={options} />
        ))}
      </Navigator>
    </InstanceContext>
  );
};
