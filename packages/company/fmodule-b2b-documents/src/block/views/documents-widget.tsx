import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ButtonRound, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {DocumentItem, DocumentsSkeleton} from '../../views/document-rows';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {Data, State} from '../state';
import {t} from '../texts';

type Dispatch = (message: Msg) => void;

type CloseButtonProps = {readonly onPress: () => void; readonly prefixTestID: string};

export const CloseButton = ({onPress, prefixTestID}: CloseButtonProps) => (
  <ButtonRound
    size="s"
    style="white"
    icon={IconNames.lineCross16}
    onPress={onPress}
    accessibilityLabel={t('accessibility.close')}
    prefixTestID={prefixTestID}
  />
);

const Documents = ({data, dispatch}: {readonly data: Data; readonly dispatch: Dispatch}) => {
  const {styles} = useStyles(stylesheet);
  const {documents, downloadableDocuments, isFileSaved} = data;
  useResultAnnounce(isFileSaved ? t('notification') : undefined);
  return (
    <>
      <Typography.BodyM style={styles.quiet}>
        {t(documents.length > 0 ? 'description' : 'notReady')}
      </Typography.BodyM>
      {documents.length > 0 ? (
        <View>
          {documents.map(({name, link}) => (
            <DocumentItem
              key={link}
              text={name}
              link={link}
              isLoading={downloadableDocuments.has(link)}
              onPress={pressed => dispatch(msgs.downloadDocument({link: pressed}))}
            />
          ))}
        </View>
      ) : null}
      {isFileSaved ? (
        <View style={styles.notification}>
          <Typography.BodyM style={styles.notificationText}>{t('notification')}</Typography.BodyM>
          <CloseButton
            onPress={() => dispatch(msgs.closeNotification())}
            prefixTestID="B2bDocumentsNotification"
          />
        </View>
      ) : null}
    </>
  );
};

type WidgetProps = {readonly state: State; readonly dispatch: Dispatch};

export const DocumentsWidget = ({state, dispatch}: WidgetProps) => {
  const {styles} = useStyles(stylesheet);
  if (state.type === 'LOADING')
    return (
      <PageBlock testID="B2bDocuments">
        <DocumentsSkeleton />
      </PageBlock>
    );
  return (
    <PageBlock title={t('title')} style={styles.block} testID="B2bDocuments">
      {state.data ? (
        <Documents data={state.data} dispatch={dispatch} />
      ) : (
        <BlockNotice onPress={() => dispatch(msgs.reloadDocuments())} testID="B2bDocumentsFailed" />
      )}
    </PageBlock>
  );
};

export type B2bDocumentsProps = Flags & {
  /** Any value that changes when the order changes. The documents are then loaded again. */
  readonly orderState?: unknown;
};

/** The module instance lives as long as this component is mounted. */
export const B2bDocuments = ({orderNumber, orderState}: B2bDocumentsProps) => {
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, {orderNumber});
  const known = useRef(orderState);
  useEffect(() => {
    if (known.current === orderState) return;
    known.current = orderState;
    dispatch(msgs.reloadDocuments());
  }, [orderState, dispatch]);
  return <DocumentsWidget state={state} dispatch={dispatch} />;
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  block: {gap: paddings.x2},
  quiet: {color: colors.text.textSecondary},
  notification: {
    ...components.rowAI,
    gap: paddings.x4,
    marginTop: paddings.x4,
    padding: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  notificationText: {flex: 1},
}));
