import { datePicker } from './datePicker.textos';
import { evolucaoChart } from './evolucaoChart.textos';
import { searchField } from './searchField.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  datePicker,
  evolucaoChart,
  searchField,
} as const;
