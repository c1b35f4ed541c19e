import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {IconNames} from '@lmco/dsgn-sstm';
import {Fact} from '@lmco/dsgn-sstm/views';
import {selectPickupHours, selectPickupInstruction} from '@lmco/fmodule-delivery-dates';
import {HOW_DRIVE_IN_WORKS_SCREEN} from '@lmco/fmodule-how-it-works';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {t} from '../checkout/texts';

/** Leads to where and how the order is handed out. */
export const HowToCollect = ({datesId}: {readonly datesId: string | undefined}) => {
  const navigation = useNavigation();
  const hours = useComputed(() => selectPickupHours(stateProvider, datesId), [datesId]);
  const open = () => {
    const flags = {
      pickupInstruction: selectPickupInstruction(stateProvider, datesId),
      orderNumber: getCurrentOrderFromStateProvider(stateProvider)?.number,
    };
    navigation.navigate(HOW_DRIVE_IN_WORKS_SCREEN, {flags});
  };
  return (
    <Fact
      icon={IconNames.notificationInfo24}
      // Its line stays free until they are known.
      label={hours ?? ''}
      value={t('howToCollect')}
      onPress={open}
    />
  );
};
