import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {IconNames} from '@lmco/dsgn-sstm';
import {LabeledValue} from '@lmco/dsgn-sstm/views';
import {selectPickupHours, selectPickupInstruction} from '@lmco/fmodule-delivery-dates';
import {HOW_DRIVE_IN_WORKS_SCREEN} from '@lmco/fmodule-how-it-works';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {t} from '../checkout/texts';

/** Opens the instructions for pickup: where and how. */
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
    <LabeledValue
      icon={IconNames.notificationInfo24}
      // The line stays empty until the opening hours are loaded.
      label={hours ?? ''}
      value={t('howToCollect')}
      onPress={open}
    />
  );
};
