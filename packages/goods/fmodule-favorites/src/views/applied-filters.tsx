import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Icon, PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {FavoritesAvailableRetailer, FavoritesTab} from '@lmco/smodule-favorites';
import type {ReactNode} from 'react';
import {ScrollView, View} from 'react-native';
import type {Filters} from '../filters';
import {flatPrevSelectedFilters} from '../filters';
import type {Msg} from '../messages';
import {makeMsgForTab, tabMsgs} from '../messages';
import {t} from '../texts';

/** Logo of a retailer in the filters. */
export const RetailerEmblem = ({appearance}: Pick<FavoritesAvailableRetailer, 'appearance'>) =>
  appearance ? (
    <ShopEmblem uri={appearance.miniLogoImage} color={appearance.backgroundColor} size={24} />
  ) : null;

type Props = {
  readonly filters: Filters;
  readonly tab: FavoritesTab;
  readonly dispatch: (message: Msg) => void;
  /** Whether the available retailers are still unknown. */
  readonly isLoading: boolean;
  /** Other actions for the list. */
  readonly children?: ReactNode;
};

/** The retailers that the list is filtered by. Pressing one removes it. */
export const AppliedFilters = ({filters, tab, dispatch, isLoading, children}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {stores, restaurants} = filters.previous;
  // With only one retailer there is nothing to choose.
  const hasChoice = stores.length + restaurants.length > 1;
  // Most lists have several retailers. Space for the filter button is reserved while the list loads, so that
  // the products don't jump.
  const applied = flatPrevSelectedFilters(filters);
  if (!hasChoice && applied.length === 0 && !children)
    return isLoading ? <View style={styles.awaited} /> : null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {hasChoice ? (
        <ButtonRound
          size="m"
          style="white"
          icon={IconNames.catalogFilter16}
          accessibilityLabel={t('accessibility.filters')}
          onPress={() => dispatch(makeMsgForTab(tab, tabMsgs.OPEN_FILTERS()))}
          prefixTestID="FavoritesFilters"
        />
      ) : null}
      {applied.map(({id, name, appearance}) => (
        <PressArea
          key={id}
          aria-label={t('accessibility.remove', {name})}
          drawnHeight={40}
          onPress={() => dispatch(makeMsgForTab(tab, tabMsgs.REMOVE_FILTER(id)))}
          style={styles.chosen}
        >
          <RetailerEmblem appearance={appearance} />
          <Typography.BodyMBold numberOfLines={1}>{name}</Typography.BodyMBold>
          <Icon name={IconNames.lineCross12} size={12} color={theme.colors.text.textTertiary} />
        </PressArea>
      ))}
      {children}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {gap: paddings.x3, paddingHorizontal: paddings.x8, paddingBottom: paddings.x4},
  awaited: {height: 40 + paddings.x4},
  chosen: {
    ...components.rowAI,
    gap: paddings.x4,
    height: 40,
    borderRadius: 20,
    paddingLeft: paddings.x4,
    paddingRight: paddings.x6,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
