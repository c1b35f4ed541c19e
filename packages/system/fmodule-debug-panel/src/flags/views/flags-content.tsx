import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDispatchMapper, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {Msg} from '../messages';
import {makeCopyFlagNameMsg, makeToggleFilterMsg, makeUpdateSearchMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {FlagFilter, State} from '../state';
import {t} from '../texts';
import {FlagItem} from './flag-item';
import {FlagsHeader} from './flags-header';

type EmptyProps = {readonly search: string; readonly filters: readonly FlagFilter[]};

export const FlagsEmpty = ({search, filters}: EmptyProps) => {
  const {styles} = useStyles(stylesheet);
  const text = search
    ? t('search.notFound', {search})
    : t(filters.length > 0 ? 'filters.notFilters' : 'list.empty');
  return <Typography.BodyM style={styles.empty}>{text}</Typography.BodyM>;
};

const select = ({data}: State) => ({
  flags: data.filteredIds.flatMap(id => data.flagsById[id] ?? []),
  search: data.search,
  searchDelay: data.searchDelay,
  enabledFilters: data.enabledFilters,
});

const FlagsList = ({state, dispatch}: BoundProps<ReturnType<typeof select>, Msg>) => {
  const {flags, search, searchDelay, enabledFilters} = state;
  const handle = useDispatchMapper(dispatch);
  return (
    <>
      <FlagsHeader
        searchDelay={searchDelay}
        enabledFilters={enabledFilters}
        onSearch={handle(makeUpdateSearchMsg)}
        onToggleFilter={handle(makeToggleFilterMsg)}
      />
      {flags.length === 0 ? <FlagsEmpty search={search} filters={enabledFilters} /> : null}
      {flags.map(flag => (
        <FlagItem key={flag._id} flag={flag} onCopyName={handle(makeCopyFlagNameMsg)} />
      ))}
    </>
  );
};

const ConnectedFlags = connect(moduleDefinition, FlagsList, select);

/** All flags of the app, and where their states come from. */
export const FlagsContent = () => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return <ConnectedFlags addOnDisposeCallback={addOnDisposeCallback} />;
};

const stylesheet = createStyleSheet(({paddings}) => ({
  empty: {textAlign: 'center', paddingVertical: paddings.x12},
}));
