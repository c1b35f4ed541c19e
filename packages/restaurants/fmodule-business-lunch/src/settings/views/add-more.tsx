import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

type Props = {readonly canAddCombo: boolean; readonly dispatch: (message: Msg) => void};

export const AddMore = memo(({canAddCombo, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  return canAddCombo ? (
    <View style={styles.button}>
      <ButtonDefault
        size="xl"
        buttonStyle="white"
        title={{text: t('addMore.button'), style: 'semibold'}}
        icon={{name: IconNames.linePlus16, position: 'left'}}
        onPress={() => dispatch(msgs.addMore())}
        prefixTestID="AddCombo"
      />
    </View>
  ) : null;
});

const stylesheet = createStyleSheet(({paddings}) => ({
  button: {paddingHorizontal: paddings.x8, paddingVertical: paddings.x4},
}));
