import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

type Props = {readonly onButtonPress: () => void; readonly imageSize?: number; readonly testID?: string};

/** Shown when no store matches the selected filters. */
export const NothingFoundComponent = memo(({onButtonPress, imageSize, testID = 'NothingFound'}: Props) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    {...(imageSize !== undefined && {imageSize})}
    title={t('nothingFound.title')}
    description={t('nothingFound.subTitle')}
    buttonText={t('nothingFound.button')}
    onPress={onButtonPress}
    prefixTestID={testID}
  />
));
