import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useReserveBottomSpace} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {ScrollView, View} from 'react-native';

type Props = {
  /** Pinned below the cards. */
  readonly action?: ReactNode;
  readonly children: ReactNode;
};

/** The cards of an offer, with a button pinned below them. */
export const OfferFrame = ({action, children}: Props) => {
  const [isAtEnd, setIsAtEnd] = useState(false);
  const [height, setHeight] = useState(0);
  const {styles} = useStyles(stylesheet, {isAtEnd});
  useReserveBottomSpace(height);
  const updateIsAtEnd = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {layoutMeasurement, contentOffset, contentSize} = nativeEvent;
    setIsAtEnd(layoutMeasurement.height + contentOffset.y >= contentSize.height - 1);
  };
  return (
    <>
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={styles.content}
        onScroll={updateIsAtEnd}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
      {action ? (
        <View style={styles.action} onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}>
          {action}
        </View>
      ) : null}
    </>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings, shadows}, {insets}) => ({
  scroll: {flex: 1},
  // Extra space at the end, because the pinned area overlaps the page with its rounded corners.
  content: {gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: paddings.x4 + roundings.x10},
  action: {
    marginTop: -roundings.x10,
    padding: paddings.x8,
    paddingTop: paddings.x6,
    paddingBottom: Math.max(insets.bottom, paddings.x8),
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {isAtEnd: {false: shadows.Soft.M}},
  },
}));
