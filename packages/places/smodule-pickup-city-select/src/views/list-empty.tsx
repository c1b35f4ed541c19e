import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';
import {t} from '../texts';

const HEADER_HEIGHT = 56;
const GAP = 16;

type Props = {readonly keyboardHeight: number; readonly testID?: string};

export const ListEmptyComponent = ({keyboardHeight, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.empty, {paddingBottom: keyboardHeight + HEADER_HEIGHT + GAP}]}>
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
        title={t('cityNotFound')}
        description={t('checkCitySpelling')}
        prefixTestID={combineTestID(testID, 'ListEmpty')}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(() => ({empty: {flex: 1, justifyContent: 'center'}}));
