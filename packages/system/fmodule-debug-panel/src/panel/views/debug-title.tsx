import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {OlderTypography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export const DebugTitleComponent = ({children}: PropsWithChildren) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.title}>
      <OlderTypography.Title2 role="heading">{children}</OlderTypography.Title2>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  title: {flexShrink: 1, paddingVertical: paddings.x4},
}));
