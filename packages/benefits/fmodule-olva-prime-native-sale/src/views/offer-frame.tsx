import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useTakeBottomRoom} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {ScrollView, View} from 'react-native';

type Props = {
  /** Is pinned under the islands. */
  readonly action?: ReactNode;
  readonly children: ReactNode;
};

/** The islands of an offer, over the button to which they lead. */
export const OfferFrame = ({action, children}: Props) => {
  const [isAtEnd, setIsAtEnd] = useState(false);
  const [height, setHeight] = useState(0);
  const {styles} = useStyles(stylesheet, {isAtEnd});
  useTakeBottomRoom(height);
  const follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {layoutMeasurement, contentOffset, contentSize} = nativeEvent;
    setIsAtEnd(layoutMeasurement.height + contentOffset.y >= contentSize.height - 1);
  };
  return (
    <>
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={styles.content}
        onScroll={follow}
        scrollEventThrottle={32}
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
  // The page shows behind the round corners of what is pinned under it.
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
