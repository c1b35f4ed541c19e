import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {AdsModule} from '@lmco/fmodule-ads/views';
import {memo} from 'react';
import {View} from 'react-native';
import {getListPadding} from './measures';

type Props = {readonly adsBannersInstID: string; readonly testID?: string};

/** Advertising among the stores, from edge to edge. The screen that started it ends it. */
export const BannersBlock = memo(({adsBannersInstID, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block} testID={testID}>
      <AdsModule instanceID={adsBannersInstID} addOnDisposeCallback={noop} />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}, {screen}) => ({
  block: {marginHorizontal: -getListPadding(screen.width), marginBottom: paddings.x6},
}));
