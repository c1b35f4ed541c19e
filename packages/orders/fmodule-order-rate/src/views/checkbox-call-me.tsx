import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {CheckboxLabeled} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {rateText} from '../feedback-texts';

type Props = {readonly value: boolean; readonly onPressCheckboxCallMe: () => void};

export const CheckboxCallMe = ({value, onPressCheckboxCallMe}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box}>
      <CheckboxLabeled
        label={{text: rateText('rate.callBack')}}
        isChecked={value}
        onValueChange={onPressCheckboxCallMe}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(() => ({box: {flexDirection: 'row', justifyContent: 'center'}}));
