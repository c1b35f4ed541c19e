import type {SharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FakeSearchInput} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {ExtraBarHeader} from '../../search/extra-bar-header';
import {t} from '../../texts';

type Props = {
  readonly title: string;
  readonly storeName: string | undefined;
  readonly scrollY: SharedValue<number>;
  readonly onSearchPress: () => void;
};

/** Header that floats over the grid. Its search field hides when the customer scrolls down. */
export const HeaderWrapperCatalog = ({title, storeName, scrollY, onSearchPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.floating}>
      <ExtraBarHeader
        title={title}
        {...(storeName ? {subtitle: storeName} : {})}
        useTopOffset
        useRoundedHeader
        useCollapseAnimation
        useScrollShadow
        scrollValue={scrollY}
        prefixTestID="CatalogScreen"
        extraContent={
          <View style={styles.search}>
            <FakeSearchInput label={t('search')} onSearchPress={onSearchPress} testID="CatalogSearch" />
          </View>
        }
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  floating: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1},
  search: {paddingHorizontal: paddings.x8},
}));
