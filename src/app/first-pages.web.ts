// Everybody sees these pages first: fetched by themselves they would come later.
import '@lmco/smodule-tab-bar/src/views/home-tabs';
import './awaited-pages';
