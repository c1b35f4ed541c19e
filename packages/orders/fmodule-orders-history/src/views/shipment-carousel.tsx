import type {ReactElement} from 'react';
import {memo} from 'react';
import type {ListRenderItem} from 'react-native';
import {FlatList, StyleSheet, useWindowDimensions, View} from 'react-native';

/** Width of the visible part of the next card. */
const NEXT = 24;

type Props<Shipment> = {
  readonly shipments: readonly Shipment[];
  readonly renderItem: ListRenderItem<Shipment>;
  readonly testID?: string;
};

const Gap = () => <View style={styles.gap} />;

const Carousel = <Shipment,>({shipments, renderItem, testID}: Props<Shipment>) => {
  const {width} = useWindowDimensions();
  if (shipments.length === 0) return null;
  return (
    <FlatList
      data={shipments}
      renderItem={renderItem}
      horizontal
      showsHorizontalScrollIndicator={false}
      directionalLockEnabled
      snapToInterval={width - NEXT}
      decelerationRate="fast"
      contentContainerStyle={styles.content}
      ItemSeparatorComponent={Gap}
      testID={testID}
    />
  );
};

/** A horizontal list of shipments. */
export const ShipmentCarousel = memo(Carousel) as unknown as <Shipment>(
  props: Props<Shipment>,
) => ReactElement | null;

const styles = StyleSheet.create({content: {paddingHorizontal: 16}, gap: {width: 8}});
