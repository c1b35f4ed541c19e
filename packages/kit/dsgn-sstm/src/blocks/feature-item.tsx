import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Illustration} from '../images/illustration';
import {usePicture} from '../images/use-picture';
import {Typography} from '../text/typography';

export interface FeatureItemProps {
  iconUrl?: string | null;
  title: string;
  text: string;
}

/** One of the benefits of an offer. */
export const FeatureItem = memo<FeatureItemProps>(({iconUrl, title, text}) => {
  const {styles} = useStyles(stylesheet);
  const source = usePicture(iconUrl);
  return (
    <View style={styles.row}>
      {source && (
        <View style={styles.icon}>
          <Illustration source={source} width={ICON} height={ICON} />
        </View>
      )}
      <View style={styles.texts}>
        <Typography.BodyLBold style={styles.title}>{title}</Typography.BodyLBold>
        <Typography.BodyM>{text}</Typography.BodyM>
      </View>
    </View>
  );
});

const ICON = 26;

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, marginTop: paddings.x8, marginLeft: paddings.x10},
  icon: {marginTop: paddings.x1, marginRight: paddings.x6},
  texts: {flexShrink: 1, marginRight: paddings.x6},
  title: {marginBottom: paddings.x2},
}));
