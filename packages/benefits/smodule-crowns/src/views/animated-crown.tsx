import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {motion} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {Crown} from './crown';
import {useCrownsStatusModule} from './use-crowns';

const SIZE = 48;

/** The customer's crown, with a gentle nodding animation. */
export const AnimatedCrown = () => {
  const {styles} = useStyles(stylesheet);
  const [{data}] = useCrownsStatusModule();
  return (
    <View style={styles.box}>
      <motion.NoddingView>
        <Crown type={data.crownType} size={SIZE} />
      </motion.NoddingView>
    </View>
  );
};

const stylesheet = createStyleSheet(({roundings}) => ({
  box: {width: SIZE, height: SIZE, overflow: 'hidden', borderRadius: roundings.x6},
}));
