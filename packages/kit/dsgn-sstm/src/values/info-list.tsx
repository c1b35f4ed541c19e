import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {ImageWithFallback} from '../images/image-with-fallback';
import {usePicture} from '../images/use-picture';
import {Typography} from '../text/typography';

export interface InfoText {
  title: string;
  description: string;
  /** The URL of a picture. */
  icon: string;
}

/** Keeps the texts aligned if a picture fails to load. */
const NoPicture = () => {
  const {styles} = useStyles(stylesheet);
  return <View style={styles.picture} />;
};

const InfoRow = memo<InfoText>(({title, description, icon}) => {
  const {styles} = useStyles(stylesheet);
  const source = usePicture(icon);
  return (
    <View style={styles.row}>
      <ImageWithFallback source={source} errorComponent={NoPicture} style={styles.picture} />
      <View style={styles.texts}>
        <Typography.BodyMBold>{title}</Typography.BodyMBold>
        {description ? <Typography.BodyM style={styles.description}>{description}</Typography.BodyM> : null}
      </View>
    </View>
  );
});

export interface InfoListProps {
  texts: readonly InfoText[];
  testID?: string;
}

/** A list of texts with pictures, for example the terms of an offer. */
export const InfoList = memo<InfoListProps>(({texts, testID}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.list} testID={testID}>
      {texts.map((text, index) => (
        <InfoRow key={index} {...text} />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  list: {gap: paddings.x12},
  row: {...components.row, gap: paddings.x6},
  picture: {width: 40, height: 40},
  texts: {flex: 1, gap: paddings.x1, justifyContent: 'center'},
  description: {color: colors.text.textSecondary},
}));
