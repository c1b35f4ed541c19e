import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent} from '@lmco/dsgn-sstm/views';
import type {ErrorState} from '../state';
import {selectPrimeNativeSaleError} from '../state';
import {t} from '../texts';

type Props = {readonly state: ErrorState; readonly onRefresh: () => void};

export const SaleFailure = ({state, onRefresh}: Props) => {
  const {content, canRefresh} = selectPrimeNativeSaleError(state);
  return (
    <ListEmptyComponent
      testID="OlvaPrimeSaleFailed"
      emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
      title={t(`${content}.title`)}
      description={t(`${content}.description`)}
      buttonText={canRefresh ? t(`${content}.buttonTitle`) : undefined}
      onPress={canRefresh ? onRefresh : undefined}
    />
  );
};
