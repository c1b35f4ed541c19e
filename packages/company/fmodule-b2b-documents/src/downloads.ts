type StateWithDownloads = {readonly data: {readonly downloadableDocuments: ReadonlySet<string>}};

const withDownloads = <State extends StateWithDownloads>(
  state: State,
  downloads: ReadonlySet<string>,
): State => ({
  ...state,
  data: {...state.data, downloadableDocuments: downloads},
});

/** Several files can download at once: each row shows its own loader. */
export const downloadDocumentUpdater = <State extends StateWithDownloads>(
  state: State,
  document: string,
): State => withDownloads(state, new Set([...state.data.downloadableDocuments, document]));

export const receiveFileUpdater = <State extends StateWithDownloads>(state: State, document: string): State =>
  withDownloads(state, new Set([...state.data.downloadableDocuments].filter(other => other !== document)));
