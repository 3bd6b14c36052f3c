/*
 * Shows the form controls with working state, so that they can be tried out. Several controls in a
 * section share one state on purpose of comparison: a change in one is seen at once in the others.
 * Nothing is saved or applied, so choosing a theme here leaves the app's theme alone.
 */
import { useState } from 'react';
import { useI18n } from '@/shell/i18n';
import { Campo, Escolha, Fila, Input, Interruptor, type Opcao, SearchField, Toggle, Visto } from '@/ui';
import { CampoDeData } from '@/ui/CampoDeData';
import { CATEGORIA_COR } from '@/ui/constantes';
import { DatePicker } from '@/ui/DatePicker';
import { DifficultySlider } from '@/ui/DifficultySlider';
import { Stepper } from '@/ui/Stepper';
import { nada, Seccao } from './Seccao';

/**
 * Built once, when the module loads. The category's name is both value and label, so these options
 * stay untranslated.
 */
const CATEGORIAS = Object.entries(CATEGORIA_COR).map(([value, dot]) => ({ value, label: value, dot }));

export function Escolhas() {
  const { t } = useI18n();
  const [tema, setTema] = useState('dark');
  const [categoria, setCategoria] = useState('tecnica');
  // Built at each render, because the labels depend on the current language.
  const temas: Opcao<string>[] = [
    { value: 'dark', label: t('configuracoes.dark'), icon: 'moon' },
    { value: 'light', label: t('configuracoes.light'), icon: 'sun' },
    { value: 'system', label: t('configuracoes.system'), icon: 'device-mobile' },
  ];
  // Options, value and handler travel together, so that a sample can't be given the options of one
  // state and the handler of another. The samples spread with `curta` or `semIcones` move
  // together, and so do those with `longa`.
  const curta = { opcoes: temas, value: tema, onChange: setTema };
  // Picks value and label by name, which leaves the icon out; the rest is inherited from `curta`.
  const semIcones = { ...curta, opcoes: temas.map(({ value, label }) => ({ value, label })) };
  const longa = { opcoes: CATEGORIAS, value: categoria, onChange: setCategoria };
  // In the `enche · cor` sample, `opcoes` has to come after the spread: the later prop wins, and
  // the other way round the dots would be back. Its options carry the same colour under `cor`
  // instead of `dot`.
  return (
    <Seccao nome="Escolha">
      <Escolha legenda label="legenda" {...curta} />
      <Escolha label="suave" suave {...longa} />
      <Escolha
        label="enche · cor"
        enche
        {...longa}
        opcoes={CATEGORIAS.map(({ dot, ...opcao }) => ({ ...opcao, cor: dot }))}
      />
      <Escolha label="desliza" desliza {...longa} />
      <Escolha label="segmentos" forma="segmentos" {...curta} />
      <Escolha label="segmentos · suave" forma="segmentos" suave {...semIcones} />
      <Escolha label="abas" forma="abas" {...semIcones} />
      <Escolha label="abas · cheia" forma="abas" cheia {...semIcones} />
      <Escolha label="disabled" disabled {...semIcones} />
    </Seccao>
  );
}

export function Campos() {
  const { t } = useI18n();
  const [procura, setProcura] = useState('');
  // Four controls share this. The "no" toggle shows the opposite and turns its answer round:
  // switching it on reports true, which stores false, and the "yes" toggle goes off.
  const [ligado, setLigado] = useState(true);
  // The fields with `defaultValue` keep their own text and start afresh when mounted again; the
  // search field gets its text from `procura`.
  return (
    <Seccao nome="Campo · Input · SearchField · Toggle · Interruptor · Visto">
      <Campo label={t('conta.phNome')} defaultValue="Ana Marques" />
      <Campo label="multiline" placeholder={t('home.comLigacao')} multiline />
      <Input placeholder={t('home.phCodigoEducando')} />
      <Input aria-label={t('conta.seguranca')} secureTextEntry defaultValue="segredo" />
      <SearchField value={procura} onChangeText={setProcura} />
      <Fila quebra gap={12}>
        <Toggle label={t('common.yes')} value={ligado} onValueChange={setLigado} />
        <Toggle label={t('common.no')} value={!ligado} onValueChange={(valor) => setLigado(!valor)} />
      </Fila>
      <Interruptor title="Interruptor" subtitle="subtitle" value={ligado} onValueChange={setLigado} />
      <Visto label="Visto" value={ligado} onValueChange={setLigado} />
    </Seccao>
  );
}

export function Datas() {
  const { t } = useI18n();
  // A leap day, to try the end of a month: by `passarDia` in `datas.ts`, a year more gives
  // 2013-02-28, as the day is cut to what the month has. The text field and the first picker share
  // it, so typing in one moves the other.
  const [data, setData] = useState('2012-02-29');
  const [prazo, setPrazo] = useState('');
  // The last picker stays empty, since `nada` ignores what it reports. For an empty text `lerDia`
  // gives 1 January 2014.
  return (
    <Seccao nome="CampoDeData · DatePicker">
      <CampoDeData label="CampoDeData" placeholder={t('jogo.dataFormato')} value={data} onChangeText={setData} />
      <CampoDeData
        comHora
        label="comHora"
        placeholder={t('jogo.respostaAteFormato')}
        value={prazo}
        onChangeText={setPrazo}
      />
      <DatePicker seguida value={data} onChange={setData} />
      <DatePicker value="" onChange={nada} />
    </Seccao>
  );
}

export function Cursores() {
  // The stepper reports a step, not a new value, so the update adds to the latest number and quick
  // presses all count. No limit is set here.
  const [passos, setPassos] = useState(3);
  const [nivel, setNivel] = useState(4);
  // Null stands for no height chosen yet, which is different from 0, the lowest value of the
  // range. From 0 to 3 by 0.1 there are thirty steps.
  const [altura, setAltura] = useState<number | null>(null);
  return (
    <Seccao nome="Stepper · DifficultySlider">
      <Stepper label="Stepper" value={String(passos)} onStep={(passo) => setPassos((n) => n + passo)} />
      <DifficultySlider value={nivel} onChange={setNivel} />
      <DifficultySlider
        label="passo · extremos"
        value={altura}
        onChange={setAltura}
        min={0}
        max={3}
        passo={0.1}
        extremos={['0 m', '3 m']}
      />
    </Seccao>
  );
}
