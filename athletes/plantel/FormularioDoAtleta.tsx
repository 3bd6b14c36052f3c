import { type Ref, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { hoje } from '@/data/dias';
import { escalaoDoNascimento } from '@/data/escaloes';
import { createAtleta, escolherAtletaAtual, lerAtletaAtual, updateAtleta } from '@/data/store';
import type { Atleta, Posicao } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import {
  type Abertura,
  appAlert,
  CartaoQueAbre,
  Escolha,
  Fila,
  Input,
  Label,
  Mensagem,
  Pilha,
  PrimaryButton,
  SecondaryButton,
} from '@/ui';
import { DatePicker } from '@/ui/DatePicker';
import { passarRessalto } from '@/ui/useRessalto';

type Campos = Pick<Atleta, 'nome' | 'dataNascimento' | 'sexo' | 'posicao'>;

const IDADE_INICIAL = 10;
const METADE = { flexBasis: '50%', flexShrink: 1 } as const;

const camposDe = (atleta: Atleta | null): Campos => ({
  nome: atleta?.nome ?? '',
  dataNascimento: atleta?.dataNascimento ?? `${new Date().getFullYear() - IDADE_INICIAL}-01-01`,
  sexo: atleta?.sexo ?? null,
  posicao: atleta?.posicao || 'GR',
});

/** The first athlete becomes the one for whom the drills record. */
async function criar(dados: Campos): Promise<void> {
  const { id } = await createAtleta(dados);
  if (!(await lerAtletaAtual())) await escolherAtletaAtual(id);
}

interface Props {
  /** Whom it edits, as the phone has them now; null for a new athlete. Another one needs a new key. */
  atleta: Atleta | null;
  posicoes: readonly Posicao[];
  abertura: Abertura;
  aoGuardar: () => void;
  /** The edit is over, saved or not. */
  aoFechar: () => void;
}

/**
 * The form of one athlete. What others correct meanwhile shows here, and is kept on saving. The form has its own state,
 * so that a letter typed here draws nothing of the list.
 */
export function FormularioDoAtleta({ atleta, posicoes, abertura, aoGuardar, aoFechar }: Props) {
  const { t } = useI18n();
  const { campos, mudados, alterado, mudar } = useFormulario(camposDe(atleta));
  // On leaving, a new athlete's form asks only if there is a name, as it keeps the last athlete's year.
  usePerguntarAoSair(atleta ? alterado : !!campos.nome.trim());
  const [adicionado, setAdicionado] = useState('');
  // True for a moment after an athlete was added: the second tap of a double one finds no name any more, and mustn't
  // ask for it.
  const aRessaltar = useRef(false);
  const campoDoNome = useRef<TextInput>(null);

  const guardar = useAcaoLocal(async () => {
    if (!campos.nome.trim()) {
      return aRessaltar.current || appAlert(t('atletas.nameMissing'), t('atletas.nameMissingAthlete'));
    }
    if (campos.dataNascimento > hoje()) return appAlert(t('atletas.dobWrong'), t('atletas.dobAhead'));
    if (atleta) {
      // A form without a sex leaves the stored one.
      await updateAtleta(atleta.id, { ...mudados, sexo: mudados.sexo ?? undefined });
      aoFechar();
    } else {
      await criar(campos);
      aRessaltar.current = true;
      void passarRessalto().then(() => {
        aRessaltar.current = false;
      });
      setAdicionado(campos.nome.trim());
      // The birth date stays, as a squad is of much the same age. A name typed meanwhile is the next athlete's.
      mudar(({ nome }) => ({ nome: nome === campos.nome ? '' : nome, sexo: null }));
      campoDoNome.current?.focus();
    }
    aoGuardar();
  });

  const title = [t(atleta ? 'atletas.editAthlete' : 'atletas.newAthlete'), !abertura.aberto && atleta?.nome];
  return (
    <CartaoQueAbre title={title.filter(Boolean).join(' · ')} abertura={abertura} gap={14}>
      <CamposDoAtleta
        nomeRef={campoDoNome}
        campos={campos}
        mudar={mudar}
        posicoes={posicoes}
        adicionado={adicionado}
        aEditar={!!atleta}
        guardar={guardar.fazer}
        aoFechar={aoFechar}
      />
    </CartaoQueAbre>
  );
}

interface PropsDosCampos extends Pick<Props, 'posicoes' | 'aoFechar'> {
  nomeRef: Ref<TextInput>;
  campos: Campos;
  mudar: (mudados: Partial<Campos>) => void;
  /** Who has just been added. */
  adicionado: string;
  aEditar: boolean;
  guardar: () => void;
}

/** A component of its own, so that the squad opens without what only the open form is made of. */
function CamposDoAtleta(props: PropsDosCampos) {
  const { nomeRef, campos, mudar, posicoes, adicionado, aEditar, guardar, aoFechar } = props;
  const { t } = useI18n();
  const escalao = escalaoDoNascimento(campos.dataNascimento) ?? '—';
  return (
    <>
      <Pilha gap={6}>
        <Input
          ref={nomeRef}
          placeholder={t('atletas.name')}
          value={campos.nome}
          onChangeText={(nome) => mudar({ nome })}
          autoCapitalize="words"
        />
        <Mensagem role="status" cor="bom" texto={adicionado && t('atletas.added', { nome: adicionado })} />
      </Pilha>
      <Pilha gap={0}>
        <Label campo>{t('atletas.dobAgeGroup', { escalao })}</Label>
        <DatePicker value={campos.dataNascimento} onChange={(dataNascimento) => mudar({ dataNascimento })} />
      </Pilha>
      <Escolha
        legenda
        suave
        forma="segmentos"
        label={t('atletas.sexLabel')}
        opcoes={[
          { value: 'M', label: t('atletas.male') },
          { value: 'F', label: t('atletas.female') },
        ]}
        value={campos.sexo}
        onChange={(sexo) => mudar({ sexo: sexo === campos.sexo ? null : sexo })}
      />
      {posicoes.length > 1 && (
        <Escolha<string>
          legenda
          suave
          label={t('atletas.positionLabel')}
          opcoes={posicoes.map((codigo) => ({ value: codigo, label: t(`atletas.pos_${codigo}`) }))}
          value={campos.posicao}
          onChange={(posicao) => mudar({ posicao })}
        />
      )}
      {aEditar ? (
        <Fila>
          <PrimaryButton label={t('common.save')} onPress={guardar} style={METADE} />
          <SecondaryButton label={t('common.cancel')} onPress={aoFechar} style={METADE} />
        </Fila>
      ) : (
        <PrimaryButton icon="plus" label={t('common.add')} onPress={guardar} />
      )}
    </>
  );
}
