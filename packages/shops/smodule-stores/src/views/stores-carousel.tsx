import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, ShelfRow, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Store} from '../records';
import {t} from '../texts';
import {CARD_HEIGHT, CARD_WIDTH} from './skeletons';
import {StoreTile} from './store-tile';

type HeaderProps = {
  readonly title: string;
  readonly onShowMorePress: () => void;
  readonly testID?: string | undefined;
};

export const _StoresCarouselHeader = ({title, onShowMorePress, testID}: HeaderProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.header} testID={combineTestID(testID, 'StoresCarouselHeader')}>
      <Typography.H5Bold
        role="heading"
        style={styles.title}
        numberOfLines={2}
        testID={combineTestID(testID, 'StoresCarouselTitle')}
      >
        {title}
      </Typography.H5Bold>
      <PressArea
        accessibilityLabel={t('more', {title})}
        onPress={() => onShowMorePress()}
        testID={combineTestID(testID, 'StoresCarouselShowMore')}
      >
        <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
      </PressArea>
    </View>
  );
};
/** The title of a row of stores, with the way to all of them. */
export const StoresCarouselHeader = memo(_StoresCarouselHeader);

type CarouselProps = HeaderProps & {
  readonly stores: readonly Store[];
  readonly onStorePress: (store: Store) => void;
};

const getKey = ({id}: Store): string => id;

/** A row of stores under its title. */
export const RetailersCarousel = memo(({stores, onStorePress, ...header}: CarouselProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.carousel}>
      <StoresCarouselHeader {...header} />
      <ShelfRow
        data={stores}
        inset={0}
        keyExtractor={getKey}
        renderItem={store => (
          <StoreTile store={store} onPress={onStorePress} width={CARD_WIDTH} height={CARD_HEIGHT} />
        )}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  header: {...components.rowAISB, gap: paddings.x4, paddingHorizontal: paddings.x8},
  title: {flex: 1, color: colors.text.textPrimary},
  carousel: {gap: paddings.x6},
}));
