import {getSupervisor} from '@lmco/core-runtime';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent} from '@lmco/dsgn-sstm/views';
import {instanceModuleId as appUpdateId, makeShowUpdateModalIfNeeded} from '@lmco/smodule-app-update';
import {
  instanceModuleId as checkAddressId,
  makeTriggerCheckGeolocationDistanceToAddress,
} from '@lmco/smodule-check-address';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {t} from '../texts';

/** Whoever comes to look at the shops first sees them. */
const ADVICE_DELAY_MS = 1000;

// Awaits its feature: fmodule-store-screen, the page with all shops, which advises an update and asks whether the
// address is right.
const useUpdateAdvice = () => {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return undefined;
    const advise = () => {
      getSupervisor().dispatch(appUpdateId, makeShowUpdateModalIfNeeded());
      getSupervisor().dispatch(checkAddressId, makeTriggerCheckGeolocationDistanceToAddress('main_page'));
    };
    const timer = setTimeout(advise, ADVICE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isFocused]);
};

type Props = {readonly onChoose: () => void};

export const WithoutStore = ({onChoose}: Props) => {
  useUpdateAdvice();
  return (
    <ListEmptyComponent
      testID="WithoutStore"
      emptyImage={EIllustrations.IllustrationMCartGoods}
      title={t('noStore.title')}
      description={t('noStore.description')}
      buttonText={t('noStore.button')}
      onPress={onChoose}
      hasTabs
    />
  );
};

type NotHereProps = Props & {readonly name: string};

/** The shop doesn't come to the new address. */
export const NotHere = ({name, onChoose}: NotHereProps) => (
  <ListEmptyComponent
    testID="NotHere"
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    title={t('notHere.title', {name})}
    description={t('notHere.description')}
    buttonText={t('notHere.button')}
    onPress={onChoose}
    hasTabs
  />
);
