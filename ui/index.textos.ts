import { datePicker } from './datePicker.textos';
import { difficultySlider } from './difficultySlider.textos';
import { evolucaoChart } from './evolucaoChart.textos';
import { searchField } from './searchField.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  datePicker,
  difficultySlider,
  evolucaoChart,
  searchField,
} as const;
