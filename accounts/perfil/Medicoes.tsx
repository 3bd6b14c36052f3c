import { useState } from 'react';
import { createMedicao, deleteMedicao } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Auth, Medicao } from '@/data/tipos';
import { exigirQueChegou } from '@/shell/exigirQueChegou';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useDiaProposto } from '@/shell/useAgora';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import {
  appAlert,
  BotaoDeIcone,
  Cartao,
  confirmar,
  Escolha,
  escreverNumero,
  Grupo,
  Input,
  Label,
  Linha,
  lerMedida,
  Pilha,
  PrimaryButton,
  Text,
} from '@/ui';
import { DatePicker } from '@/ui/DatePicker';
import { diaMesAno } from '@/ui/datas';
import { type Medida, UNIDADES } from './medidas';

const MEDIDAS = ['peso', 'altura'] as const satisfies readonly Medida[];

interface Props {
  atletaId: string;
  medicoes: readonly Medicao[];
  recarregar: () => Promise<void>;
}

/** Takes down a height or a weight, and lists the earlier ones. */
export function Medicoes({ atletaId, medicoes, recarregar }: Props) {
  const { t } = useI18n();
  const [tipo, setTipo] = useState<Medida>('peso');
  const [escrito, setEscrito] = useState('');
  const [medidoEm, setMedidoEm] = useDiaProposto();
  const nomeDe = (medida: Medida) => ({ label: t(`perfil.${medida}`), unidade: UNIDADES[medida] });
  const { label, unidade } = nomeDe(tipo);

  const mostrarEEnviar = async ({ token }: Auth) => {
    await recarregar();
    runSync(token).catch(() => {}); // What was measured stays on the phone until a later run.
  };
  const registar = useAcao(
    async (auth) => {
      const valor = lerMedida(tipo, escrito);
      if (valor === null) {
        // In Portuguese the sentence for a weight doesn't suit a height, which is feminine.
        return appAlert(
          t('perfil.valorInvalido'),
          tipo === 'altura'
            ? t('falhas.altura')
            : t('perfil.valorInvalidoBody', { label: label.toLowerCase(), unidade }),
        );
      }
      exigirQueChegou(medidoEm);
      await createMedicao({ atletaId, tipo, valor, medidoEm });
      setEscrito('');
      await mostrarEEnviar(auth);
    },
    { titulo: t('perfil.naoRegistar'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const apagar = useAcao(
    async (auth, id: string) => {
      await deleteMedicao(id);
      await mostrarEEnviar(auth);
    },
    { titulo: t('perfil.naoFoiPossivel'), semMensagem: t('perfil.tentaDeNovo') },
  );

  usePerguntarAoSair(!!escrito.trim() && !registar.aFazer);

  return (
    <>
      <Cartao title={t('perfil.novaMedicao')} gap={12}>
        <Escolha
          forma="segmentos"
          label={t('perfil.novaMedicao')}
          opcoes={MEDIDAS.map((value) => ({ value, label: t('perfil.labelUnidade', nomeDe(value)) }))}
          value={tipo}
          onChange={setTipo}
        />
        <Input
          placeholder={t('perfil.medidaEmUnidade', { label, unidade })}
          value={escrito}
          onChangeText={setEscrito}
          inputMode="decimal"
        />
        <Pilha gap={0}>
          <Label campo>{t('perfil.dataMedicao')}</Label>
          {/* One step beyond today is refused when it is saved. Without next year it would lead to 1970. */}
          <DatePicker seguida value={medidoEm} onChange={setMedidoEm} maxYear={new Date().getFullYear() + 1} />
        </Pilha>
        <PrimaryButton label={t(registar.aFazer ? 'perfil.aRegistar' : 'perfil.registar')} onPress={registar.fazer} />
      </Cartao>
      {MEDIDAS.map((medida) => (
        <Historico key={medida} tipo={medida} medicoes={medicoes} apagar={apagar.fazer} />
      ))}
    </>
  );
}

interface HistoricoProps {
  tipo: Medida;
  medicoes: readonly Medicao[];
  apagar: (id: string) => void;
}

function Historico({ tipo, medicoes, apagar }: HistoricoProps) {
  const { t } = useI18n();
  const doTipo = medicoes.filter((medicao) => medicao.tipo === tipo);
  if (doTipo.length === 0) return null;
  const label = t(`perfil.${tipo}`);
  const unidade = UNIDADES[tipo];
  return (
    <Pilha>
      <Text role="heading" letra="titulo">
        {t('perfil.historico', { label })}
      </Text>
      <Grupo>
        {doTipo.map((medicao) => {
          const { id, medido_em } = medicao;
          const valor = escreverNumero(medicao.valor);
          const data = diaMesAno(medido_em);
          const titulo = t('perfil.apagarMedicao');
          const corpo = t('perfil.apagarMedicaoBody', { label: label.toLowerCase(), valor, unidade, data });
          const perguntar = () => confirmar(titulo, corpo, { label: t('perfil.apagar'), onPress: () => apagar(id) });
          const fim = (
            <BotaoDeIcone icon="x" cor="danger" label={`${titulo}: ${valor} ${unidade}, ${data}`} onPress={perguntar} />
          );
          return <Linha simples key={id} title={`${valor} ${unidade}`} subtitle={data} fim={fim} />;
        })}
      </Grupo>
    </Pilha>
  );
}
