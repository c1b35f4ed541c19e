import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FakeSearchInput, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const INPUT_HEIGHT = 40;
const PHARMACY_STORE_CODE = 'pharmacy';

type Props = {
  readonly onPress: () => void;
  readonly labelCode?: string | undefined;
  readonly isLoading?: boolean;
};

export const getSearchLabel = (labelCode: string | undefined): string =>
  labelCode === PHARMACY_STORE_CODE ? t('search.pharmacy') : t('search.default');

export const MultiretailerSearchInput = memo(({onPress, labelCode, isLoading = false}: Props) => {
  const {styles} = useStyles(stylesheet);
  return isLoading ? (
    <View style={styles.placeholder}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={INPUT_HEIGHT} radius={INPUT_HEIGHT / 2} />
      </Skeleton>
    </View>
  ) : (
    <FakeSearchInput label={getSearchLabel(labelCode)} onSearchPress={onPress} testID="MultiretailerSearch" />
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  placeholder: {...components.hidden, height: INPUT_HEIGHT},
}));
