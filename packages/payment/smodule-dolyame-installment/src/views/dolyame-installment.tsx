import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {memo, useEffect, useRef} from 'react';
import {View} from 'react-native';
import {InstallmentCartBlock} from './installment-cart-block';

export type DolyameInstallmentProps = {
  readonly node: {
    readonly data: {
      readonly title: string;
      readonly description?: string | undefined;
      readonly analyticParams: {readonly diff: number};
    };
  };
  readonly controls: {
    readonly onInstallmentInfoPress: () => void;
    readonly trackInstallmentShown: (diff: number) => void;
  };
  readonly testID?: string | undefined;
};

/** The row of a cart's list, right under the sums. */
export const DolyameInstallment = memo(({node, controls, testID}: DolyameInstallmentProps) => {
  const {styles} = useStyles(stylesheet);
  const {trackInstallmentShown} = controls;
  const {diff} = node.data.analyticParams;
  const latest = useRef(diff);
  latest.current = diff;
  const isEnough = diff === 0;
  // Not with each pack: once for each of the two offers.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `isEnough` tells them apart
  useEffect(() => trackInstallmentShown(latest.current), [trackInstallmentShown, isEnough]);
  return (
    <View style={styles.strip}>
      <InstallmentCartBlock
        title={node.data.title}
        description={node.data.description}
        onInfoPress={controls.onInstallmentInfoPress}
        testID={testID}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  strip: {
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
