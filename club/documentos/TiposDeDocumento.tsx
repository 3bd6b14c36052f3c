import { Fragment, useState } from 'react';
import {
  apiAtualizarTipoDocumento,
  apiCriarTipoDocumento,
  type NovoTipoDocumento,
  type TipoDocumento,
} from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Chip, Fila, Input, Label, Ligacao, Pilha, SecondaryButton, Separador, Text } from '@/ui';
import { Acoes } from '../Acoes';
import { Pilula } from '../Pilula';
import type { Mudanca } from '../useMudanca';

const EM_BRANCO: NovoTipoDocumento = { nome: '', tem_validade: false, obrigatorio: true };

interface Props {
  clube: number;
  acao: Mudanca;
}

/** What the club asks for, and the form for one more. */
export function TiposDeDocumento({ tipos, ...aba }: Props & { tipos: TipoDocumento[] }) {
  const { t } = useI18n();
  return (
    <Cartao title={t('secretaria.tipos')} gap={10}>
      {tipos.map((tipo) => (
        <Fragment key={tipo.chave}>
          <LinhaDoTipo {...aba} tipo={tipo} />
          <Separador />
        </Fragment>
      ))}
      <CriarTipo {...aba} />
    </Cartao>
  );
}

function LinhaDoTipo({ clube, acao, tipo }: Props & { tipo: TipoDocumento }) {
  const { t } = useI18n();
  const { id, nome, tem_validade, obrigatorio, ativo, fabrica } = tipo;
  const exigencia = obrigatorio ? 'secretaria.obrigatorio' : 'secretaria.opcional';
  const validade = t(tem_validade ? 'secretaria.comValidade' : 'secretaria.semValidade');
  const alternar = (tipoId: number) =>
    acao.fazer(async (token) => {
      await apiAtualizarTipoDocumento(token, clube, tipoId, { ativo: !ativo });
      return t(ativo ? 'secretaria.tipoDesativado' : 'secretaria.tipoReativado');
    });
  return (
    <Pilha gap={3} testID="tipo-de-documento">
      <Fila>
        <Text letra="forte" peso={700} cor={ativo ? undefined : 'textMuted'} style={{ flex: 1 }}>
          {nome}
        </Text>
        <Pilula label={t(ativo ? exigencia : 'secretaria.inativo')} cor="textMuted" />
      </Fila>
      <Text letra="detalhe">{fabrica ? `${validade} · ${t('secretaria.tipoFabrica')}` : validade}</Text>
      {!!id && (
        <Acoes>
          <Ligacao
            label={t(ativo ? 'secretaria.desativar' : 'secretaria.reativar')}
            de={nome}
            cor={ativo ? 'textMuted' : 'accent'}
            disabled={acao.aFazer}
            onPress={() => alternar(id)}
          />
        </Acoes>
      )}
    </Pilha>
  );
}

function CriarTipo({ clube, acao }: Props) {
  const { t } = useI18n();
  const [novo, setNovo] = useState(EM_BRANCO);
  const nome = novo.nome.trim();
  const criar = () =>
    acao.fazer(async (token) => {
      await apiCriarTipoDocumento(token, clube, { ...novo, nome });
      setNovo(EM_BRANCO);
      return t('secretaria.tipoCriado');
    });
  return (
    <Pilha gap={12}>
      <Label style={{ marginTop: 4, marginBottom: 0 }}>{t('secretaria.novoTipo')}</Label>
      <Input
        placeholder={t('secretaria.nomeTipo')}
        aria-label={t('secretaria.nomeTipo')}
        maxLength={120}
        value={novo.nome}
        onChangeText={(texto) => setNovo({ ...novo, nome: texto })}
      />
      <Fila quebra>
        <Chip
          label={t('secretaria.comValidade')}
          active={novo.tem_validade}
          onPress={() => setNovo({ ...novo, tem_validade: !novo.tem_validade })}
        />
        <Chip
          label={t('secretaria.obrigatorio')}
          active={novo.obrigatorio}
          onPress={() => setNovo({ ...novo, obrigatorio: !novo.obrigatorio })}
        />
      </Fila>
      <SecondaryButton label={t('secretaria.criarTipo')} disabled={acao.aFazer || nome.length < 2} onPress={criar} />
    </Pilha>
  );
}
