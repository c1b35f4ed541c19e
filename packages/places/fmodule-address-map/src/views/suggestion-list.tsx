import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {SEARCH_KEYBOARD_DISMISS_MODE} from '@lmco/utils-views/views';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
import type {AddressSuggestion, HighlightedTitle} from '../places/convert';
import {EKind} from '../places/vocabulary';
import type {Search} from '../state';
import {t} from '../texts';

type RowProps = {
  readonly suggestion: AddressSuggestion<HighlightedTitle>;
  readonly onPress: (id: string) => void;
};

/** Highlights the typed text if the title contains it. */
const Title = ({title: {fullTitle, bold}}: {readonly title: HighlightedTitle}) => {
  const start = bold ? fullTitle.indexOf(bold) : -1;
  if (start < 0) return <Typography.BodyM numberOfLines={1}>{fullTitle}</Typography.BodyM>;
  return (
    <Typography.BodyM numberOfLines={1}>
      {fullTitle.slice(0, start)}
      <Typography.BodyMBold>{bold}</Typography.BodyMBold>
      {fullTitle.slice(start + bold.length)}
    </Typography.BodyM>
  );
};

const Row = memo(({suggestion, onPress}: RowProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {id, tag, title, subtitle} = suggestion;
  return (
    <PressArea
      accessibilityLabel={[title.fullTitle, subtitle].filter(Boolean).join(', ')}
      onPress={() => onPress(id)}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      testID={`AddressSuggestion-${id}`}
    >
      <Icon
        name={tag === EKind.HOUSE ? IconNames.deliveryPin24 : IconNames.deliveryMap24}
        color={theme.colors.text.textTertiary}
      />
      <View style={styles.words}>
        <Title title={title} />
        {subtitle !== '' && (
          <Typography.BodyS numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Typography.BodyS>
        )}
      </View>
    </PressArea>
  );
});

type NoticeProps = {
  readonly title: string;
  readonly text: string;
  readonly button: string;
  readonly onPress: () => void;
};

const Notice = ({title, text, button, onPress}: NoticeProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.notice}>
      <Typography.H5Bold style={styles.centred}>{title}</Typography.H5Bold>
      <Typography.BodyM style={[styles.centred, styles.subtitle]}>{text}</Typography.BodyM>
      <View style={styles.noticeButton}>
        <ButtonDefault size="l" buttonStyle="secondary" title={button} onPress={onPress} />
      </View>
    </View>
  );
};

/** Whether the field already contains this street, so that only its houses are listed. */
const isStreetTyped = ({tag, title}: AddressSuggestion<HighlightedTitle>, text: string): boolean =>
  tag === EKind.STREET && text.replace(/,$/, '') === title.fullTitle;

const useSearchAnnounce = (status: Search['status'], count: number, isMuted: boolean) =>
  useResultAnnounce(
    status === 'failed'
      ? t('searchFailed')
      : status !== 'ready' || isMuted
        ? undefined
        : count > 0
          ? t('accessibility.found', {count})
          : t('notFound'),
  );

type Props = {
  readonly search: Search;
  readonly text: string;
  readonly onChoose: (id: string) => void;
  readonly onRetry: () => void;
  readonly onShowMap: () => void;
};

export const SuggestionList = ({
  search: {status, suggestions},
  text,
  onChoose,
  onRetry,
  onShowMap,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  const shown = suggestions.filter(suggestion => !isStreetTyped(suggestion, text));
  useSearchAnnounce(status, shown.length, text === '' || (shown.length === 0 && suggestions.length > 0));
  if (status === 'failed')
    return (
      <Notice title={t('searchFailed')} text={t('searchFailedHint')} button={t('retry')} onPress={onRetry} />
    );
  if (status === 'ready' && text !== '' && suggestions.length === 0)
    return (
      <Notice title={t('notFound')} text={t('notFoundHint')} button={t('showOnMap')} onPress={onShowMap} />
    );
  return (
    <ScrollView keyboardDismissMode={SEARCH_KEYBOARD_DISMISS_MODE} contentContainerStyle={styles.list}>
      {shown.map(suggestion => (
        <Row key={suggestion.id} suggestion={suggestion} onPress={onChoose} />
      ))}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  list: {paddingBottom: paddings.x8 + insets.bottom},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    gap: paddings.x6,
    paddingHorizontal: paddings.x8,
  },
  pressed: {opacity: 0.6},
  words: {flex: 1, minWidth: 0},
  subtitle: {color: colors.text.textTertiary},
  notice: {alignItems: 'center', paddingHorizontal: paddings.x8, paddingTop: 48, gap: paddings.x4},
  centred: {textAlign: 'center'},
  noticeButton: {marginTop: paddings.x6},
}));
