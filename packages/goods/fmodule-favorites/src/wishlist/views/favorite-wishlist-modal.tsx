import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  CheckboxMark,
  Icon,
  ModalContainer,
  PressArea,
  Typography,
} from '@lmco/dsgn-sstm/views';
import type {FAVORITE_WISHLIST_MODAL} from '@lmco/smodule-favorites';
import {favoritesMsgs} from '@lmco/smodule-favorites';
import {dispatchToFavorites, useFavoritesState} from '@lmco/smodule-favorites/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import {EScreens, makeRequestTo} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {SaveTarget} from '../rows';
import {selectorFavoriteWishlistModal} from '../rows';
import {t} from '../texts';

export {t} from '../texts';

const LIST_LABELS = {
  liked: {title: 'wishlistModal.favoritesItem.title', icon: IconNames.productCardHeartFilled24},
  wishlist: {title: 'wishlistModal.wishlistItem.title', icon: IconNames.offerGift24},
} as const;

type PlaceProps = {
  readonly place: SaveTarget;
  readonly onPress: () => void;
  readonly onOpenListPress: () => void;
};

const ListOption = ({place: {tab, isIn}, onPress, onOpenListPress}: PlaceProps) => {
  const {styles, theme} = useStyles(stylesheet, {tab});
  const {textAccentDiscount, textPrimary} = theme.colors.text;
  const title = t(LIST_LABELS[tab].title);
  return (
    <View style={styles.place}>
      <PressArea
        role="checkbox"
        aria-checked={isIn}
        aria-label={title}
        onPress={onPress}
        style={styles.choice}
        testID={`SavingPlace.${tab}`}
      >
        <View style={styles.ground}>
          <Icon name={LIST_LABELS[tab].icon} color={tab === 'liked' ? textAccentDiscount : textPrimary} />
        </View>
        <View style={styles.texts}>
          <Typography.BodyM>{title}</Typography.BodyM>
          {isIn ? (
            <Typography.BodyS style={styles.added}>{t('wishlistModal.added.title')}</Typography.BodyS>
          ) : null}
        </View>
        <CheckboxMark isChecked={isIn} />
      </PressArea>
      {isIn ? (
        <ButtonDefault
          size="s"
          buttonStyle="secondary"
          title={t('wishlistModal.navifateToFavorites.button.title')}
          accessibilityLabel={t('wishlistModal.navifateToFavorites.button.accessibilityText', {name: title})}
          onPress={onOpenListPress}
          prefixTestID={`SavingPlace.${tab}.Go`}
        />
      ) : null}
    </View>
  );
};

type Props = ScreenProps<ScreenParams<typeof FAVORITE_WISHLIST_MODAL>>;

/** Asks whether to save a product in the favourites, in the wishlist or in both. */
export const FavoriteWishlistModal = ({route, navigation}: Props) => {
  const {styles} = useStyles(stylesheet, {tab: 'liked'});
  const {sku} = route.params.product;
  const lists = useFavoritesState();
  const close = () => navigation.goBack();
  return (
    <ModalContainer
      prefixTestID="FavoriteWishlistModal"
      isRoundedTopAndroid
      onOverlayPress={close}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('wishlistModal.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('wishlistModal.closeButton.accessibilityText'),
      }}
    >
      <View style={styles.places}>
        {lists &&
          selectorFavoriteWishlistModal(lists, sku).map(place => (
            <ListOption
              key={place.tab}
              place={place}
              onPress={() =>
                dispatchToFavorites(
                  favoritesMsgs.place({sku, isIn: !place.isIn, wishlistId: place.wishlistId}),
                )
              }
              onOpenListPress={() => {
                const way = makeRequestTo(EScreens.FAVORITE_SCREEN, {tab: place.tab});
                close();
                if (way) navigation.navigate(way);
              }}
            />
          ))}
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  places: {
    gap: paddings.x10,
    paddingTop: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
  },
  place: {...components.rowAI, gap: paddings.x6},
  choice: {...components.rowAI, flex: 1, gap: paddings.x6},
  ground: {
    width: 48,
    height: 48,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  texts: {flex: 1},
  added: {color: colors.text.textTertiary},
}));
