import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {goodsAnimation} from './goods-animation';
import {Arrows, Background, Girl, Goods, Milk} from './layers';

const {useGoodsAnimation, AnimatedView} = goodsAnimation;

/** A customer with a new version in her hand, and flying products. */
export const ImmediateUpdateIllustration = () => {
  const {styles} = useStyles(styleSheet);
  const goodsStyle = useGoodsAnimation();
  return (
    <View accessible={false} aria-hidden style={styles.box}>
      <View style={styles.layer}>
        <Background />
      </View>
      <View style={[styles.layer, styles.arrows]}>
        <Arrows />
      </View>
      <View style={styles.layer}>
        <Girl />
      </View>
      <AnimatedView style={[styles.layer, styles.goods, goodsStyle]}>
        <Goods />
      </AnimatedView>
      <View style={styles.layer}>
        <Milk />
      </View>
    </View>
  );
};

const SIZE = 262;

export const styleSheet = createStyleSheet({
  box: {width: SIZE, height: SIZE, position: 'relative', alignItems: 'center', justifyContent: 'center'},
  layer: {position: 'absolute', top: 0, left: 0, width: SIZE, height: SIZE},
  arrows: {top: 32, left: 75},
  goods: {alignItems: 'center', justifyContent: 'center'},
});
