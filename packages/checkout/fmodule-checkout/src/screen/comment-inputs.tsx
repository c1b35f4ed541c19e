import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {MAX_COMMENT_LENGTH} from '../checkout/form';
import type {CommentType, Msg} from '../checkout/messages';
import {makeCommentEditingFinishedMsg} from '../checkout/messages';
import {t} from '../checkout/texts';
import type {InputFieldMaker} from './input-field';

type Props = {
  readonly materialInputField: InputFieldMaker;
  readonly dispatch: (msg: Msg) => void;
  readonly testID: string;
};

const useCommentSaving = (dispatch: Props['dispatch'], commentType: CommentType) =>
  useMemo(
    () => ({
      onEndEditing: (text: string) => dispatch(makeCommentEditingFinishedMsg({text, commentType})),
    }),
    [dispatch, commentType],
  );

/** An editable row that looks like the read-only rows around it, except for its icon. */
const IconRow = ({children}: {readonly children: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Icon name={IconNames.profileChat24} />
      <View style={styles.field}>{children}</View>
    </View>
  );
};

const useInputLook = () => {
  const {styles, theme} = useStyles(stylesheet);
  return {outlineStyle: styles.outline, labelColor: theme.colors.text.textTertiary};
};

/** The comment for the courier. */
export const CommentsInput = memo(({materialInputField, dispatch, testID}: Props) => (
  <IconRow>
    {materialInputField('comments', {
      ...useInputLook(),
      ...useCommentSaving(dispatch, 'delivery'),
      multiline: true,
      clearable: true,
      showMaxLength: true,
      maxLength: MAX_COMMENT_LENGTH,
      keyboardType: 'default',
      testID: combineTestID(testID, 'Comments'),
    })}
  </IconRow>
));

type AssemblerProps = Props & {
  readonly fieldName: 'assemblerComment1' | 'assemblerComment2';
  readonly label?: string | undefined;
  readonly length?: number | undefined;
};

/** The comment for the people who pick the goods. */
export const CommentsForAssemblerInput = memo(
  ({
    fieldName,
    materialInputField,
    dispatch,
    testID,
    label = t('fields.comment.assemblerLabel'),
    length = MAX_COMMENT_LENGTH,
  }: AssemblerProps) => (
    <IconRow>
      {materialInputField(fieldName, {
        ...useInputLook(),
        ...useCommentSaving(dispatch, 'assembly'),
        label,
        multiline: true,
        clearable: true,
        showMaxLength: true,
        maxLength: length,
        keyboardType: 'default',
        testID: combineTestID(testID, 'AssemblerComments'),
        style: {minHeight: 24},
      })}
    </IconRow>
  ),
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6},
  field: {flex: 1},
  outline: {paddingHorizontal: 0, paddingVertical: 0, borderWidth: 0, backgroundColor: 'transparent'},
}));
