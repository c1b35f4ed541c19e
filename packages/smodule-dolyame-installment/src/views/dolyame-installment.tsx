import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {memo} from 'react';
import {View} from 'react-native';
import {InstallmentCartBlock} from './installment-cart-block';

export type DolyameInstallmentProps = {
  readonly node: {readonly data: {readonly title: string; readonly description?: string | undefined}};
  readonly controls: {readonly onInstallmentInfoPress: () => void};
  readonly testID?: string | undefined;
};

/** The row of a cart's list, right under the sums. */
export const DolyameInstallment = memo(({node, controls, testID}: DolyameInstallmentProps) => {
  const {styles} = useStyles(stylesheet);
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
