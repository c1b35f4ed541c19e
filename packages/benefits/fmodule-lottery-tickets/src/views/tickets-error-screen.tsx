import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

export const TicketsErrorScreen = ({onReload}: {readonly onReload: () => void}) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
    title={t('error.title')}
    description={t('error.description')}
    buttonText={t('error.button')}
    onPress={onReload}
  />
);
