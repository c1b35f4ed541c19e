import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {SkeletonSnippetPromoCodeNew, SnippetPromoCodeNew, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useCallback, useEffect, useRef} from 'react';
import type {ViewToken} from 'react-native';
import {FlatList, useWindowDimensions, View} from 'react-native';
import {t} from '../../texts';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {PromotionItem} from '../promotions';
import type {SelectedState} from '../state';

type Dispatch = (msg: Msg) => void;

/** The window width minus the width of a card. If there are more cards, part of the next one is visible. */
const WIDTH_BESIDE_CARD = 40;
const WIDTH_BESIDE_SINGLE_CARD = 32;

type CardProps = {
  readonly item: PromotionItem;
  readonly width: number;
  readonly isDisabled: boolean;
  readonly dispatch: Dispatch;
};

const Card = memo(({item, width, isDisabled, dispatch}: CardProps) => (
  <View style={{width}}>
    <SnippetPromoCodeNew
      style="secondaryDefault"
      title={item.title}
      description={item.description}
      logo={{image: {uri: item.logo.url}}}
      endsAt={{text: item.endsAt.title}}
      deliveryType={item.deliveryType}
      hasCheckBadge={item.isApplied}
      action={
        item.isApplied
          ? undefined
          : {
              text: t('apply'),
              isLoading: item.isApplying,
              onPress: () => {
                if (!isDisabled) dispatch(msgs.applyPromocodeFromCard(item.promocode));
              },
            }
      }
      onPress={() => dispatch(msgs.cardPressed(item))}
      accessibilityLabel={t('accessibility.promocode', {
        description: `${item.title} ${item.description}`,
        deliveryType: item.deliveryType,
        endsAt: item.endsAt.title,
      })}
      testID={`Promocode.${item.promocode}`}
    />
  </View>
));

const keyOf = ({id}: PromotionItem): string => id;

/** Other codes that work for this order. */
export const OtherCodes = ({
  state,
  dispatch,
}: {
  readonly state: SelectedState;
  readonly dispatch: Dispatch;
}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  const {isPromotionsLoaded, isActionCardButtonDisabled} = state;
  // The applied code is shown above.
  const items = state.promotions.filter(({isApplied}) => !isApplied);
  const hasItems = items.length > 0;
  useEffect(() => {
    if (hasItems) dispatch(msgs.trackPromocodesShown());
  }, [hasItems, dispatch]);
  const onViewable = useRef(
    ({viewableItems}: {readonly viewableItems: readonly ViewToken<PromotionItem>[]}) =>
      dispatch(msgs.viewableItemsChanged(viewableItems.map(({item}) => item.promocode))),
  );
  const cardWidth = width - (items.length > 1 ? WIDTH_BESIDE_CARD : WIDTH_BESIDE_SINGLE_CARD);
  const renderItem = useCallback(
    ({item}: {readonly item: PromotionItem}) => (
      <Card item={item} width={cardWidth} isDisabled={isActionCardButtonDisabled} dispatch={dispatch} />
    ),
    [cardWidth, isActionCardButtonDisabled, dispatch],
  );
  if (isPromotionsLoaded && !hasItems) return null;
  return (
    <View style={styles.offered}>
      <Typography.BodyMBold style={styles.title} role="heading">
        {t('offered')}
      </Typography.BodyMBold>
      {isPromotionsLoaded ? (
        <FlatList
          horizontal
          data={items}
          keyExtractor={keyOf}
          renderItem={renderItem}
          onViewableItemsChanged={onViewable.current}
          showsHorizontalScrollIndicator={false}
          snapToInterval={cardWidth + theme.paddings.x4}
          decelerationRate="fast"
          contentContainerStyle={styles.cards}
        />
      ) : (
        <View style={styles.cards}>
          <View style={{width: cardWidth}}>
            <SkeletonSnippetPromoCodeNew style="secondary" />
          </View>
        </View>
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  offered: {gap: paddings.x6},
  title: {paddingHorizontal: paddings.x8},
  cards: {gap: paddings.x4, paddingHorizontal: paddings.x8},
}));
