import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {useBottomSheet} from '@lmco/effects-bottom-sheet/views';
import {memo, useState} from 'react';
import {View} from 'react-native';
import {FeedbackComment} from '../../views/feedback-comment';
import {getCommentSheetId} from '../comment-sheet-id';
import {t} from '../texts';

type FieldProps = {
  readonly title: string;
  readonly comment: string;
  readonly onSave: (comment: string) => void;
};

/** Lives as long as the sheet is open: what isn't saved goes with it. */
const CommentField = ({title, comment, onSave}: FieldProps) => {
  const {styles} = useStyles(stylesheet);
  const [text, setText] = useState(comment);
  return (
    <View style={styles.content}>
      <Typography.H4Bold accessibilityRole="header">{title}</Typography.H4Bold>
      <FeedbackComment
        autoFocus
        value={text}
        onChange={setText}
        placeholder={t('commentPlaceholder')}
        testID="RateCommentInput"
      />
      <ButtonDefault
        size="xl"
        title={{text: t('saveComment'), style: 'semibold'}}
        onPress={() => onSave(text)}
        prefixTestID="RateCommentSave"
      />
    </View>
  );
};

type Props = FieldProps & {readonly instanceId: string};

/** Where a comment is written. The service opens and closes it. */
export const CommentBottomSheet = memo(({instanceId, ...field}: Props) => {
  const sheet = useBottomSheet(getCommentSheetId(instanceId));
  return (
    <BottomSheet ref={sheet} testID="RateComment">
      <CommentField {...field} />
    </BottomSheet>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {gap: paddings.x8, padding: paddings.x8, paddingTop: paddings.x2},
}));
