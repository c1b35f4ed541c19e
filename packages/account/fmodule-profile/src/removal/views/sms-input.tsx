import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {SMSCodeProps} from '@lmco/dsgn-sstm/views';
import {SMSCode} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = Pick<SMSCodeProps, 'value' | 'errorMessage' | 'cellsCount' | 'onChangeText' | 'onDetectCode'>;

export const SMSInput = (props: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.code}>
      <SMSCode {...props} autoFocus />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  code: {marginTop: paddings.x20, marginHorizontal: paddings.x10},
}));
