import {Colors, createStyleSheet, ERounding, ESpacings, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

/** Says in a box of its own what a change of the address costs. */
export const LossesInfo = ({message}: {readonly message: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box}>
      <Typography.BodyM>{message}</Typography.BodyM>
    </View>
  );
};

const stylesheet = createStyleSheet(() => ({
  box: {
    alignItems: 'center',
    marginTop: ESpacings.s16,
    padding: ESpacings.s16,
    borderRadius: ERounding.r12,
    backgroundColor: Colors.black600,
  },
}));
