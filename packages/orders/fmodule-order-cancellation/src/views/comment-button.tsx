import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly comment: string; readonly onPress: () => void};

/** Shows the comment on the reason, or a button to add one. */
export const CommentButton = ({comment, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (!comment)
    return (
      <View style={styles.entry}>
        <ButtonText
          title={t('addComment')}
          enableLeftPadding={false}
          onPress={onPress}
          prefixTestID="AddCommentButton"
        />
      </View>
    );
  return (
    <PressArea style={styles.entry} role="button" onPress={onPress}>
      <View style={styles.field} testID="CommentField">
        <Typography.BodyS style={styles.title}>{t('commentTitle')}</Typography.BodyS>
        <Typography.BodyM numberOfLines={2}>{comment}</Typography.BodyM>
      </View>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  entry: {margin: paddings.x8, alignItems: 'flex-start'},
  field: {
    width: '100%',
    marginTop: paddings.x2,
    padding: paddings.x8,
    borderRadius: roundings.x4,
    backgroundColor: colors.background.backgroundPrimary,
  },
  title: {marginBottom: paddings.x1, color: colors.text.textSecondary},
}));
