import { useState } from 'react';
import { textoDaPosicao } from '@/athletes';
import {
  type AtletaDoClube,
  apiAtletasDoClube,
  apiEquipasDoClube,
  apiRetirarDoClube,
  type EquipaDoClube,
  semAcesso,
} from '@/data/api';
import { SEM_NOME } from '@/matches';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import {
  BackHeader,
  Carregado,
  Cartao,
  confirmar,
  Escolha,
  FalhaAoRecarregar,
  Ligacao,
  Linha,
  Lista,
  Pilha,
  Screen,
  SecondaryButton,
  Separador,
  Text,
} from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { Pilula } from '../Pilula';
import { nomeDoTecnico } from './linhas';

/**
 * Loads a club's teams and athletes, both or neither. A refusal wins over another failure: it has to take the
 * children's names off the screen.
 */
async function lerClube(token: string, clube: number) {
  const pedidos = [apiEquipasDoClube(token, clube), apiAtletasDoClube(token, clube)] as const;
  for (const fim of await Promise.allSettled(pedidos)) {
    if (fim.status === 'rejected' && semAcesso(fim.reason)) throw fim.reason;
  }
  const [equipas, { atletas }] = await Promise.all(pedidos);
  return { ...equipas, atletas };
}

const LISTA = { initialNumToRender: 14, windowSize: 5 };

/** A club's teams and athletes; the office goes on from a team to its games. */
export function ClubeEquipas() {
  const { t } = useI18n();
  const { entidadeId } = useParametros('clube-equipas');
  const [aba, setAba] = useState<'equipas' | 'atletas'>('equipas');
  const carga = useCarregar(['equipasDoClube', entidadeId], ({ token }) => lerClube(token, Number(entidadeId)), {
    esquecer: true,
  });
  const { fazer, aFazer } = useAcao(
    async ({ token }, equipa: number) => {
      await carga.conferirSeFalhar(apiRetirarDoClube(token, equipa));
      await carga.recarregar();
    },
    { titulo: t('pessoal.erro') },
  );
  const retirar = ({ id, nome, treinador, adjuntos }: EquipaDoClube) => {
    const fica = !!treinador.nome || adjuntos.length > 0;
    const texto = t(fica ? 'pessoal.retirarDoClubeTxt' : 'pessoal.retirarSemNinguemTxt');
    confirmar(t('pessoal.retirarDoClubeTitulo', { equipa: nome }), texto, {
      label: t('pessoal.retirarDoClube'),
      onPress: () => fazer(id),
    });
  };

  return (
    <Screen scroll={false}>
      <BackHeader title={carga.dados?.entidade.nome ?? t('pessoal.clubeTitulo')} />
      <Carregado carga={carga} erro={t('pessoal.erroLer')} recusa={t('pessoal.erroLer')}>
        {({ meu_papel, equipas, atletas }) => (
          <>
            <Pilha gap={12} style={{ marginBottom: 12 }}>
              <FalhaAoRecarregar texto={carga.erro && t('pessoal.erroLer')} repetir={carga.recarregar} />
              {meu_papel === 'administrativo' && (
                <Cartao cor="bom" tinta>
                  <Pilula label={t('pessoal.administrativo')} cor="bom" />
                  <Text letra="detalhe">{t('pessoal.eAdministrativoTxt')}</Text>
                </Cartao>
              )}
              <Escolha
                label={t('pessoal.clubeTitulo')}
                opcoes={[
                  { value: 'equipas', label: `${t('pessoal.equipas')} · ${equipas.length}` },
                  { value: 'atletas', label: `${t('pessoal.atletas')} · ${atletas.length}` },
                ]}
                value={aba}
                onChange={setAba}
              />
            </Pilha>
            {aba === 'equipas' ? (
              <Lista
                {...LISTA}
                key={aba}
                data={equipas}
                keyExtractor={({ id }) => String(id)}
                renderItem={({ item }) => (
                  <Equipa
                    equipa={item}
                    daSecretaria={meu_papel === 'administrativo' && { retirar: () => retirar(item), ocupado: aFazer }}
                  />
                )}
                vazio={t('pessoal.semEquipas')}
              />
            ) : (
              <Lista
                {...LISTA}
                key={aba}
                data={atletas}
                renderItem={({ item }) => <Atleta atleta={item} />}
                ItemSeparatorComponent={Separador}
                vazio={t('pessoal.semAtletas')}
              />
            )}
          </>
        )}
      </Carregado>
    </Screen>
  );
}

interface PropsDaEquipa {
  equipa: EquipaDoClube;
  /** What only the office does with a team. */
  daSecretaria: false | { retirar: () => void; ocupado: boolean };
}

function Equipa({ equipa, daSecretaria }: PropsDaEquipa) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { id, nome, treinador, atletas, adjuntos } = equipa;
  return (
    <Cartao title={nome} testID="equipa" gap={3} style={{ marginBottom: 10 }}>
      <Text letra="nota" cor="text">
        {semPartir(
          porPontos(t('pessoal.treinador', { nome: nomeDoTecnico(treinador) }), t('pessoal.nAtletas', { n: atletas })),
        )}
      </Text>
      {adjuntos.map((adjunto) => (
        <Text key={adjunto.id} letra="nota">{`${t('pessoal.adjunto')}: ${nomeDoTecnico(adjunto)}`}</Text>
      ))}
      {daSecretaria && (
        <Pilha gap={8} style={{ marginTop: 8 }}>
          <SecondaryButton
            icon="calendar-plus"
            cor="accent"
            label={t('pessoal.abrirJogos')}
            onPress={() => abrir('jogos', { id: String(id), name: nome, papel: 'administrativo' })}
          />
          <Ligacao
            cor="danger"
            label={t('pessoal.retirarDoClube')}
            de={nome}
            disabled={daSecretaria.ocupado}
            onPress={daSecretaria.retirar}
            style={{ alignSelf: 'flex-start' }}
          />
        </Pilha>
      )}
    </Cartao>
  );
}

function Atleta({ atleta: { nome, escalao, posicao } }: { atleta: AtletaDoClube }) {
  return <Linha simples title={nome} subtitle={porPontos(escalao, posicao && textoDaPosicao(posicao)) || SEM_NOME} />;
}
